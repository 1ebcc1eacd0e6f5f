import { computed, inject, linkedSignal, type Signal, signal } from '@angular/core';
import type { Subject } from '@core/clients/competency.operations';
import { CompetencyProvider } from '@core/clients/competency.provider';
import { Timer } from '@core/dates/timer';
import { latest } from '@core/lists/latest';
import type { Circle, Invitee } from '@core/records/feedback';
import type { Segment } from '@ui/page/segment-bar';

type Category = 'RECENT' | 'MY_TEAM' | 'EXTERNAL' | 'EXTERNAL_STAKEHOLDER';
type Tab = 'ALL_EMPLOYEES' | 'SENIORS' | 'JUNIORS' | 'PEERS' | 'EXTERNAL_STAKEHOLDER' | 'ADD_EXTERNAL_STAKEHOLDER';

export const categories: Segment<Category>[] = [
  { value: 'MY_TEAM', label: 'myWorkCircle' },
  { value: 'EXTERNAL', label: 'externalWorkCircle' },
  { value: 'EXTERNAL_STAKEHOLDER', label: 'external_stakeholders' },
];
const circleTabs: Segment<Tab>[] = [
  { value: 'ALL_EMPLOYEES', label: 'recent' },
  { value: 'SENIORS', label: 'senior' },
  { value: 'JUNIORS', label: 'junior' },
  { value: 'PEERS', label: 'peer' },
];
const stakeholderTabs: Segment<Tab>[] = [
  { value: 'EXTERNAL_STAKEHOLDER', label: 'recent' },
  { value: 'ADD_EXTERNAL_STAKEHOLDER', label: 'add' },
];

const typingPause = 300;

type Found = Partial<Circle> & { all?: Invitee[] };

/** Where the user is looking for reviewers, and who is found there. */
export class Candidates {
  private readonly competencyProvider = inject(CompetencyProvider);
  private readonly pause = new Timer();

  readonly category = signal<Category>('RECENT');
  readonly tab = linkedSignal((): Tab =>
    this.category() === 'EXTERNAL_STAKEHOLDER' ? 'EXTERNAL_STAKEHOLDER' : 'ALL_EMPLOYEES',
  );
  readonly text = linkedSignal({ source: this.category, computation: () => '' });
  private readonly searchKey = linkedSignal({ source: this.category, computation: () => '' });

  /** The category, but people outside the work circle are one list where the program is about teams. */
  readonly source = computed(() => (this.category() === 'EXTERNAL' && this.isMyTeam() ? 'EVERYBODY_ELSE' : this.category()));
  readonly tabs = computed(() => {
    if (this.source() === 'EXTERNAL_STAKEHOLDER') return stakeholderTabs;
    return this.source() === 'MY_TEAM' || this.source() === 'EXTERNAL' ? circleTabs : [];
  });
  readonly found = latest(
    this.source,
    () => this.load(),
    computed(() => [this.tab(), this.searchKey(), this.returns?.()]),
  );

  constructor(
    private readonly params: Signal<Subject & { isPush?: boolean; threadGroupId?: number }>,
    private readonly isMyTeam: () => boolean,
    private readonly returns?: Signal<unknown>,
  ) {}

  search(text: string) {
    this.text.set(text);
    const wait = this.category() === 'EXTERNAL' && text ? typingPause : 0;
    this.pause.start(wait, () => this.searchKey.set(this.text().trim()));
  }

  private async load(): Promise<Found | null> {
    const { programId, subordinateId, isPush = false, threadGroupId: groupThreadId } = this.params();
    const search = { programId, subordinateId, searchKey: this.searchKey() };
    const outside = { ...search, pageNum: 1, pageSize: 10, isPush, groupThreadId };
    switch (this.source()) {
      case 'RECENT':
        return { all: (await this.competencyProvider.ask('recentInvitees', { programId, subordinateId })) || [] };
      case 'MY_TEAM':
        return this.competencyProvider.ask('searchMyTeamInvitees', search);
      case 'EXTERNAL':
        return this.competencyProvider.ask('searchOutsideInvitees', outside);
      case 'EVERYBODY_ELSE':
        return { all: (await this.competencyProvider.ask('externalInvitees', outside)) || [] };
      case 'EXTERNAL_STAKEHOLDER':
        // They come with the counts.
        return {};
    }
  }
}
