import { Component, computed, inject, input } from '@angular/core';
import { addIcons } from '@core/ionic';
import { chevronForward, personOutline } from 'ionicons/icons';
import { htmlEntitiesDecode } from '@core/display/display.rules';
import { Navigator } from '@core/navigation/navigator';
import type { FormField } from '@core/records/form-field';
import { MixpanelListener } from '@ui/analytics/mixpanel-listener';
import { FormRow, TemplateForm } from '@ui/forms/template-form';
import { PlaceField } from '@ui/map/place-field';
import { pageParts } from '@ui/page/page-parts';
import { LogForm } from './log-form';
import { meetingFields } from './log.rules';
import { MeetInProvider } from './meet-in.provider';

addIcons({ chevronForward, personOutline });

/** Notes on a meeting with a client, with its place and photos. */
@Component({
  selector: 'meeting-log-details',
  imports: [pageParts, FormRow, MixpanelListener, PlaceField, TemplateForm],
  templateUrl: './meeting-log-details.page.html',
})
export class MeetingLogDetails {
  readonly params = input.required<{ meetingLogData: { fieldData: FormField[] } }>();

  private readonly meetInProvider = inject(MeetInProvider);
  private readonly navigator = inject(Navigator);

  private readonly template = computed(() => this.params().meetingLogData?.fieldData ?? []);
  protected readonly marksPlace = computed(() => this.template().some(it => it?.fieldName === 'location' && it.isMandatory));
  protected readonly log = new LogForm('meeting log', this.template, meetingFields, log =>
    this.meetInProvider.submitMeetIn(log),
  );

  protected async phoneStorage() {
    const contact = await this.navigator.openModal('PhoneContacts');
    if (contact) this.log.change({ clientName: htmlEntitiesDecode(contact.phoneName), contactNumber: contact.phoneNumber });
  }
}
