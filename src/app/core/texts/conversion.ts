/**
 * Japanese, Chinese and Korean words are typed by sound and then converted. The Enter that confirms one, and the keys that
 * choose among several, mean nothing else: they reach no field, list or page.
 */
export function keepKeysForWords() {
  const keep = (event: KeyboardEvent) => {
    // Safari ends the conversion before it tells of the key, which only its old code gives away.
    if (event.isComposing || event.keyCode === 229) event.stopPropagation();
  };
  addEventListener('keydown', keep, true);
}
