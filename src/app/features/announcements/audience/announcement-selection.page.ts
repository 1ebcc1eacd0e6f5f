import { Component, computed, inject, input, signal } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { toPage } from '@core/lists/page';
import { Navigator } from '@core/navigation/navigator';
import { MixpanelListener } from '@ui/analytics/mixpanel-listener';
import { pageParts } from '@ui/page/page-parts';
import { ChosenPeople } from '@ui/people/chosen-people';
import { MyPeople } from '@ui/people/my-people';
import { PeopleList } from '@ui/people/people-list';
import { chooseAll, chosenOf, nobody, type PeopleSource } from '@ui/people/selection.rules';
import { AnnouncementProvider } from '../announcement.provider';
import { type AnnouncementData, type AnnouncementFile, withFiles } from '../announcement.records';
import { Posting } from '../posting';
import { type Segment, wholeSegments, withAudience } from './audience.rules';

const ids = (_: unknown, index: number) => ({ name: `makeAnnouncementChooseEmp_${index}` });

/** Who gets the announcement, and whether now or later. */
@Component({
  selector: 'announcement-selection',
  imports: [pageParts, ChosenPeople, MixpanelListener, PeopleList],
  templateUrl: './announcement-selection.page.html',
})
export class AnnouncementSelection {
  /** From the preview the files are in the record already. */
  readonly params = input.required<{
    announcementData: AnnouncementData;
    filesAttached?: AnnouncementFile[];
    FromPreview: boolean;
  }>();

  private readonly announcementProvider = inject(AnnouncementProvider);
  private readonly myPeople = inject(MyPeople);
  private readonly navigator = inject(Navigator);
  private readonly posting = new Posting();
  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly sources: (PeopleSource & { key: Segment })[] = [
    {
      key: 'seeall',
      label: 'seeAll',
      load: async (search, page) => toPage(await this.announcementProvider.searchEmployee(search, page), page),
      selectAll: 'flag',
      allLabel: 'wholeCompany',
      ids,
    },
    { ...this.myPeople.myTeam, key: 'myteam', within: 'seeall', ids },
    { ...this.myPeople.group, key: 'group', noExceptions: true, ids },
  ];
  protected readonly selection = signal(nobody);
  protected readonly disablePost = computed(() => !chosenOf(this.selection(), this.sources).length);
  private readonly isTeamOut = signal(false);
  private readonly whole = computed(() => wholeSegments(this.selection(), this.isTeamOut()));
  private readonly record = computed(() => {
    const { announcementData, filesAttached, FromPreview } = this.params();
    return withAudience(withFiles(announcementData, FromPreview ? [] : filesAttached), this.selection(), this.whole());
  });

  protected isWhole({ key }: PeopleSource) {
    return this.whole()[key as Segment];
  }

  protected async selectAll(source: PeopleSource, on: boolean) {
    const rows = source.everyone ? await this.reusableUtils.during(source.everyone) : [];
    this.selection.update(selection => chooseAll(selection, source, on, rows, this.sources));
    if (!source.groups) this.isTeamOut.set(source.key === 'myteam' && !on);
  }

  protected post() {
    return this.posting.now(this.record());
  }

  protected async schedule() {
    if (this.disablePost()) return this.reusableUtils.showToast('pleaseSelectEmployees');
    await this.navigator.push('AnnouncementSchedule', { announcementData: this.record() });
  }
}
