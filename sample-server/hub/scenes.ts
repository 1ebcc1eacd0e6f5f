/**
 * Draws small SVG scenes from a name. The part before the hyphen chooses the motif, and the number
 * behind it shifts the colours and the sun. Sky comes first, then sun, then motif, because SVG
 * paints later shapes over earlier ones.
 */
const skies = ['#cfe3ff', '#ffe3cf', '#d9f0ec', '#e9e0f4', '#fdf0c8'];
const lands = ['#2a9d8f', '#457b9d', '#7b5ea7', '#e76f51', '#3460ff'];

/** What can be seen in a picture, in front of sky and sun. */
const motifs: Record<string, (colour: string) => string> = {
  // Motifs use the coordinates of the 400 by 300 viewBox in scene(). Here the colour fills the
  // lowest third as water.
  harbour: colour => `
    <path d="M0 200h400v100H0z" fill="${colour}"/>
    <path d="M110 205h130l-18 34h-94z" fill="#fff"/><path d="M172 200V90l62 92z" fill="#fff"/><path d="M164 200v-84l-44 66z" fill="#f4f6fa"/>
    <path d="M20 250q20-12 40 0t40 0M250 262q20-12 40 0t40 0" fill="none" stroke="#fff" stroke-width="5" opacity=".6"/>`,
  office: colour => `
    <path d="M40 120h90v180H40zM150 70h110v230H150zM280 140h80v160h-80z" fill="${colour}"/>
    <path d="M58 145h18v18H58zm36 0h18v18H94zm-36 42h18v18H58zm36 0h18v18H94zM172 96h20v20h-20zm46 0h20v20h-20zm-46 46h20v20h-20zm46 0h20v20h-20zm-46 46h20v20h-20zm46 0h20v20h-20zM298 164h16v16h-16zm32 0h16v16h-16zm-32 42h16v16h-16zm32 0h16v16h-16z" fill="#fff" opacity=".8"/>`,
  team: colour => `
    <path d="M60 300c0-70 20-96 50-96s50 26 50 96zM150 300c0-84 20-112 54-112s54 28 54 112zM250 300c0-70 20-96 50-96s50 26 50 96z" fill="${colour}"/>
    <circle cx="110" cy="172" r="30" fill="#e8b48f"/><circle cx="204" cy="150" r="34" fill="#9c6644"/><circle cx="300" cy="172" r="30" fill="#f1c5a4"/>`,
  // scene() falls back to this entry for a motif that it does not know, so the key has to stay.
  hills: colour => `
    <path d="M0 300V210l90-80 80 70 70-110 90 110 70-40v140z" fill="${colour}"/>
    <path d="m240 90-26 41 26 16 24-20z" fill="#fff"/><path d="M0 300v-50q100-50 200-10t200-20v80z" fill="#fff" opacity=".35"/>`,
  // The sheet itself is white; the colour goes to its frame, legs and line.
  board: colour => `
    <path d="M60 50h280v170H60z" fill="#fff"/><path d="M60 50h280v170H60zM130 220l-30 80M270 220l30 80" fill="none" stroke="${colour}" stroke-width="8"/>
    <path d="m90 180 60-50 50 30 90-80" fill="none" stroke="${colour}" stroke-width="8" stroke-linecap="round" stroke-linejoin="round"/>`,
};

/** A drawn photograph, the same one each time for a name such as "harbour-2". */
export function scene(name: string): string {
  // A name without a hyphen gets the number 0, and what follows a second hyphen is dropped.
  const [motif, number = '0'] = name.split('-');
  // For "harbour-2" the index is (2 + 9) % 5 = 1, so the sky is #ffe3cf and the land #457b9d. Both
  // lists have five colours, so one name picks the same place in each.
  const pick = (colours: string[]) => colours[(Number(number) + name.length) % colours.length] ?? colours[0];
  // The sun moves 40 to the left with each number: it stands at 320 for 0 and at 240 for 2.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 400 300">
  <rect width="400" height="300" fill="${pick(skies)}"/><circle cx="${320 - Number(number) * 40}" cy="62" r="26" fill="#ffd166"/>
  ${(motifs[motif] ?? motifs['hills'])(pick(lands))}
</svg>`;
}
