import { Component, inject, output, signal, viewChild } from '@angular/core';
import { sendingFirst } from '@core/navigation/sending';
import type { Attachment } from '@core/records/attachment';
import type { FormField } from '@core/records/form-field';
import { Session } from '@core/server/session';
import { DeviceInfo } from '@device/device-info';
import { askToLeave } from '@ui/forms/ask-to-leave';
import { Drafts } from '@ui/forms/drafts';
import { isEmail, type Problems } from '@ui/forms/form.rules';
import { TemplateForm } from '@ui/forms/template-form';
import { pageParts } from '@ui/page/page-parts';
import { ContactSupportProvider } from './contact-support.provider';

interface Letter {
  email: string;
  subject: string;
  message: string;
  attachments: Attachment[];
}

const fields: FormField<keyof Letter>[] = [
  { fieldName: 'email', fieldType: 'text', isMandatory: true },
  { fieldName: 'subject', fieldType: 'text', isMandatory: true, maxLength: 120 },
  { fieldName: 'message', fieldType: 'textarea', isMandatory: true, maxLength: 2000 },
  {
    fieldName: 'attachments',
    fieldType: 'file',
    title: 'taskFileAttachment',
    attachments: { from: ['library', 'camera', 'document'], most: 5, totalMb: 10, button: { label: 'chooseFile' } },
  },
];

/** A letter to the people who help. */
@Component({
  selector: 'contact-support',
  imports: [pageParts, TemplateForm],
  templateUrl: './contact-support.html',
  styleUrl: '../settings/pane.css',
})
export class ContactSupport {
  /** The letter is on its way. */
  readonly sent = output();

  private readonly deviceInfo = inject(DeviceInfo);
  private readonly provider = inject(ContactSupportProvider);

  private readonly close = sendingFirst(async () => this.sent.emit());
  private readonly form = viewChild.required(TemplateForm);
  protected readonly fields = fields;
  private readonly ownEmail = inject(Session).employee()?.email ?? '';
  protected readonly letter = signal<Letter>({
    email: this.ownEmail,
    subject: '',
    message: '',
    attachments: [],
  });
  protected readonly deviceName = signal('');
  protected readonly appVersionNumber = signal('');

  constructor() {
    inject(Drafts).keep(() => 'contactSupport', this.letter);
    askToLeave();
    void this.deviceInfo.details().then(({ deviceModel }) => this.deviceName.set(deviceModel));
    void this.deviceInfo.appVersion().then(version => this.appVersionNumber.set(version));
  }

  protected readonly check = ({ email }: Letter): Problems<Letter> => ({
    email: email === this.ownEmail || isEmail(email.trim()) ? undefined : { text: 'invalidEmail' },
  });

  async submit() {
    if (!this.form().isComplete()) return;
    const phone = { deviceModel: this.deviceName(), appVersion: this.appVersionNumber() };
    await this.close.after(() => this.provider.send({ ...this.letter(), ...phone }), { toast: 'supportRequestSent' });
  }
}
