import { inject } from '@angular/core';
import { ProfileinfoProvider } from '@core/clients/profileinfo.provider';
import { parsed } from '@core/values/encoded';
import { contains } from '@core/values/likeness';
import { listOf } from '@core/values/lists';
import { ResumeProvider } from '../resume.provider';
import type { SuggestionSource } from './entry-kind';

/** For a form, while it is created. The catalogue of positions is read once, and searched on the phone. */
export function suggestions(): Record<SuggestionSource, (text: string) => Promise<string[]>> {
  const profileinfoProvider = inject(ProfileinfoProvider);
  const resumeProvider = inject(ResumeProvider);
  let catalogue: Promise<unknown> | undefined;
  return {
    async positions(text) {
      catalogue ??= resumeProvider.ask('getAllPositions', {});
      // One that did not come is asked for again with the next letter.
      const answer = await catalogue.catch((failure: unknown) => {
        catalogue = undefined;
        throw failure;
      });
      return listOf(parsed(answer) as { role: string }[]).flatMap(({ role }) => (contains(role, text) ? role : []));
    },
    companies: searchText => profileinfoProvider.ask('getSuggestedCompanies', { searchText }),
    places: searchText => profileinfoProvider.ask('getSuggestedPlaces', { searchText }),
    universities: searchText => resumeProvider.ask('getSuggestedUniversities', { searchText }),
  };
}
