import { Component, inject, viewChild } from '@angular/core';
import { today } from '@core/dates/days';
import { always, latest } from '@core/lists/latest';
import { leaver } from '@core/navigation/navigator';
import type { FormField } from '@core/records/form-field';
import { changeStored, draftFrom } from '@core/records/stored-record';
import { DataAccess } from '@core/server/data-access';
import { Session } from '@core/server/session';
import { Drafts } from '@ui/forms/drafts';
import { TemplateForm } from '@ui/forms/template-form';
import { pageParts } from '@ui/page/page-parts';
import { type Registration, registrationFields, registrationProblems } from '../sign-up/sign-up.rules';
import { profileFormPath, saveProfilePath } from './edit-profile.paths';

/** A day can be corrected even where the server marks the field as read-only. */
const withOpenDate = (field: FormField) => (field.fieldType === 'date' ? { ...field, isDisabled: false } : field);

/** What people once told at sign-up, for them to correct. */
@Component({
  selector: 'edit-profile-page',
  imports: [pageParts, TemplateForm],
  templateUrl: './edit-profile.page.html',
})
export class EditProfilePage {
  private readonly dataAccess = inject(DataAccess);
  private readonly leave = leaver();
  private readonly session = inject(Session);

  private readonly form = viewChild(TemplateForm);
  protected readonly loaded = latest(always, async () => {
    const { fields, data } = await this.dataAccess.noOfflineGet(profileFormPath);
    return fields?.length ? { fields: registrationFields(fields).map(withOpenDate), data } : undefined;
  });
  protected readonly data = draftFrom(
    () => this.loaded.value()?.data ?? {},
    data => data,
  );
  protected readonly maxDate = today();
  protected readonly check = (data: Registration) => registrationProblems(this.loaded.value()?.fields ?? [], data);

  constructor() {
    // No password is left on the phone.
    const name = () => (this.loaded.value()?.fields.some(({ fieldType }) => fieldType === 'password') ? undefined : 'profile');
    inject(Drafts).keep(name, this.data, () => this.loaded.value() && this.data.opened());
  }

  protected async save() {
    if (!this.form()?.isComplete()) return;
    const send = async () => {
      await changeStored(
        this.dataAccess.getRecord(profileFormPath),
        ({ data }) => ({ data: this.data.over(data ?? {}) }),
        body => this.dataAccess.post(saveProfilePath, body),
      );
      // The name stands in other places too. They learn of it later if they cannot now.
      void this.session.loadEmployee().catch(() => undefined);
    };
    await this.leave.after(send, { toast: 'profileSaved' });
  }
}
