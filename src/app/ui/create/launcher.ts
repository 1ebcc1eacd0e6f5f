import { inject, Injectable } from '@angular/core';
import { CommonProvider } from '@core/clients/common.provider';
import { KudosProvider } from '@core/clients/kudos.provider';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { Navigator } from '@core/navigation/navigator';
import type { KudosConfig } from '@core/records/kudos';
import { StorageAccess } from '@core/storage/storage-access';
import { listOf } from '@core/values/lists';

/** Starts what is offered in several places and needs something from the server first. */
@Injectable({ providedIn: 'root' })
export class Launcher {
  private readonly commonProvider = inject(CommonProvider);
  private readonly kudosProvider = inject(KudosProvider);
  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly storageAccess = inject(StorageAccess);

  /** A mission hands over what its kudos need besides. */
  async startKudos(from: { pageInfo?: 'missionHub'; missionId?: number } = {}): Promise<void> {
    const config = await this.reusableUtils.during(() => this.kudosProvider.getKudosConfig());
    const valueOf = (key: KudosConfig['configHolder'][number]['key']) =>
      listOf(config?.configHolder).find(entry => entry.key === key)?.value;
    const kudosType = valueOf('KUDOS_TYPE');
    if (!kudosType || !['INDIVIDUAL', 'TEAM', 'BOTH'].includes(kudosType)) return this.reusableUtils.showToast('kudosNotSetUp');
    const params = {
      kudosType: kudosType === 'TEAM' ? ('TEAM' as const) : ('INDIVIDUAL' as const),
      competencyFlag: valueOf('KUDOS_COMPETENCY_ENABLED') === 'true',
      reasonFlag: valueOf('REASON_FOR_KUDOS') === 'true',
      ...from,
    };
    // Inside a mission nobody is asked for the type.
    if (kudosType === 'BOTH' && !from.missionId) await this.navigator.push('KudosSelectTypePage', { ...params, kudosType });
    else await this.navigator.push('ChooseRecipientPage', params);
  }

  async startCoachIn(): Promise<void> {
    const coachInTemplate = await this.reusableUtils.during(() => this.commonProvider.intiCoachIn());
    await this.storageAccess.setValue('selectedDetails', { selectedCCDetails: 'null', selectedEmployeeDetails: 'null' });
    await this.storageAccess.setValue('editDetailsData', {
      title: '',
      description: '',
      date: '',
      time: '',
      latCord: '',
      longCord: '',
      currentDate: '',
      currentTime: '',
      employeeIds: [],
      attachedImages: [],
      ccEmployeeIds: [],
      maxPhotoAttachmentCount: 3,
    });
    await this.navigator.push('SelectEmployee', {
      selectedDetails: { selectedCCDetails: [], selectedEmployeeDetails: [] },
      coachInTemplate,
    });
  }
}
