import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { addIcons } from '@core/ionic';
import { add, chevronForward } from 'ionicons/icons';
import { AppEvents } from '@core/events/app-events';
import { latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import { Session } from '@core/server/session';
import { Drafts } from '@ui/forms/drafts';
import { pageParts } from '@ui/page/page-parts';
import { type Segment, SegmentBar } from '@ui/page/segment-bar';
import { AvatarStrip } from '@ui/people/avatar-strip';
import { emptyMessage } from '../discussion/discussion.rules';
import { MissionDiscussion } from '../discussion/mission-discussion';
import { MissionFeed } from '../feed/mission-feed';
import { MissionBoardProvider } from '../mission-board.provider';
import type { Mission } from '../mission.records';
import { MissionPicture } from '../shared/mission-picture';
import { RecordState } from '../shared/record-state';
import { StageList } from '../stages/stage-list';

addIcons({ add, chevronForward });

interface MissionParams {
  id: number | undefined;
  /** "HubPage" when a card has led here. */
  comingFrom?: string;
  isAdmin?: boolean;
  /** What the notification was about that has led here. */
  threadType?: string;
}

type Part = 'hub' | 'discussion' | 'stage';

const partOfThread: Partial<Record<string, Part>> = { MISSION_DISCUSSION: 'discussion', MISSION_STAGE_DELETED: 'stage' };

/** Where a mission's people work: what has happened, what is said, and what is to do. */
@Component({
  selector: 'mission-page',
  imports: [pageParts, AvatarStrip, MissionDiscussion, MissionFeed, MissionPicture, RecordState, SegmentBar, StageList],
  templateUrl: './mission.page.html',
  styleUrl: './mission.page.css',
})
export class MissionPage {
  readonly params = input.required<MissionParams>();

  private readonly missionBoardProvider = inject(MissionBoardProvider);
  private readonly navigator = inject(Navigator);
  private readonly session = inject(Session);
  private readonly missionId = computed(() => this.params().id!);

  protected readonly again = returns();
  protected readonly mission = latest(this.missionId, id => this.missionBoardProvider.getMission(id), this.again);
  private readonly unreadDiscussion = latest(
    this.missionId,
    id => this.missionBoardProvider.getDiscussionUnreadReadCount(id),
    this.again,
  );
  protected readonly unreadInfoCount = signal(0);
  protected readonly segment = linkedSignal(() => partOfThread[this.params().threadType ?? ''] ?? 'hub');
  protected readonly segments = computed((): Segment<Part>[] => [
    { value: 'hub', label: 'missionActivity', count: this.segment() === 'hub' ? this.unreadInfoCount() : 0 },
    { value: 'discussion', label: 'discussion', count: Number(this.unreadDiscussion.value()?.unReadCount ?? 0) },
    { value: 'stage', label: 'stages' },
  ]);
  /** Kept here, so that it outlasts a look at the other segments. */
  protected readonly message = signal(emptyMessage);

  constructor() {
    inject(Drafts).keep(() => `discussion of mission ${this.missionId()}`, this.message);
    inject(AppEvents).on('discussionRead', () => void this.unreadDiscussion.reload());
  }

  protected showDetails({ id }: Mission) {
    const { comingFrom, isAdmin } = this.params();
    const administers = comingFrom === 'HubPage' ? this.session.can('MISSION_ADMIN') : isAdmin;
    return this.navigator.push('MissionDetailPage', { id, isAdmin: administers, comingFrom });
  }

  protected createStage(mission: Mission) {
    return this.navigator.push('CreateStagePage', { mission });
  }
}
