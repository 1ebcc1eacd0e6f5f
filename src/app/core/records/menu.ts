/** Something the user may do or see. */
export interface MenuEntry {
  operation: string;
}

export interface LanguageList {
  languagesList?: { locale: string; name: string }[] | null;
  showLanguage: boolean;
}
