import { inject } from '@angular/core';
import type { InviteeResponse } from '@core/records/feedback';
import { Drafts } from '@ui/forms/drafts';

/** What the user has entered about colleagues. Questionnaire and comments share it, and it outlasts both pages. */
export class TypedResponses {
  private readonly typed = inject(Drafts).of<Record<number, Partial<InviteeResponse> | undefined>>('feedback', {});

  asTyped(colleague: InviteeResponse): InviteeResponse {
    return { ...colleague, ...this.typed()[colleague.questionnaireResponseId] };
  }

  change({ questionnaireResponseId: id }: InviteeResponse, change: Partial<InviteeResponse>) {
    this.typed.update(all => ({ ...all, [id]: { ...all[id], ...change } }));
  }

  forget({ questionnaireResponseId: id }: InviteeResponse) {
    this.typed.update(all => ({ ...all, [id]: undefined }));
  }
}
