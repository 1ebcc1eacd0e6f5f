import { languageChoices } from './languages.rules';

it('offers each language that the app speaks once', () => {
  const languagesList = ['ar_AE', 'xx_XX', 'en_US', 'ar_AE'].map((locale, index) => ({ locale, name: `${index}` }));
  expect(languageChoices({ languagesList, showLanguage: true }).map(({ name }) => name)).toEqual(['0', '2']);
  expect(languageChoices({ languagesList: null, showLanguage: false })).toEqual([]);
});
