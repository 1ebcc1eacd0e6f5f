import { inject } from '@angular/core';
import { ProfileinfoProvider } from '@core/clients/profileinfo.provider';
import { parsed } from '@core/values/encoded';
import { contains } from '@core/values/likeness';
import { ResumeProvider } from '../resume.provider';
import type { SuggestionSource } from './entry-kind';

/** For a form, while it is created. The catalogue of positions is read once, and searched on the phone. */
export function suggestions(): Record<SuggestionSource, (text: string) => Promise<string[]>> {
  const profileinfoProvider = inject(ProfileinfoProvider);
  const resumeProvider = inject(ResumeProvider);
  let catalogue: Promise<unknown> | undefined;
  return {
    async positions(text) {
      const positions = parsed(await (catalogue ??= resumeProvider.ask('getAllPositions', {})));
      return ((positions ?? []) as { role: string }[]).map(({ role }) => role).filter(role => contains(role, text));
    },
    companies: searchText => profileinfoProvider.ask('getSuggestedCompanies', { searchText }),
    places: searchText => profileinfoProvider.ask('getSuggestedPlaces', { searchText }),
    universities: searchText => resumeProvider.ask('getSuggestedUniversities', { searchText }),
  };
}
