import { Component, computed, inject, signal } from '@angular/core';
import { addIcons } from '@core/ionic';
import { add } from 'ionicons/icons';
import { AppEvents } from '@core/events/app-events';
import { Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import { Session } from '@core/server/session';
import { pageParts } from '@ui/page/page-parts';
import { SegmentBar } from '@ui/page/segment-bar';
import { MissionBoardPage } from './mission-board';
import { MissionHistoryPage } from './mission-history';

addIcons({ add });

/** The user's missions: those that run, and those that are over. */
@Component({
  selector: 'mission-menu-page',
  imports: [pageParts, MissionBoardPage, MissionHistoryPage, SegmentBar],
  template: `
    <page-header [title]="(segment() === 'board' ? 'missionBoard' : 'missionHistory') | tv">
      <button class="icon-button" type="button" [attr.aria-label]="'createMission' | tv" (click)="createMission()">
        <ion-icon name="add" aria-hidden="true" />
      </button>
    </page-header>
    <ion-content>
      <div class="page">
        <segment-bar [segments]="segments" [(value)]="segment" />
        @if (segment() === 'board') {
          <mission-board-page [isAdmin]="isAdmin()" [again]="round()" (create)="createMission()" />
        } @else {
          <mission-history-page [again]="round()" />
        }
      </div>
    </ion-content>
  `,
})
export class MissionMenuPage {
  private readonly navigator = inject(Navigator);
  private readonly session = inject(Session);

  protected readonly segments = [
    { value: 'board', label: 'runningMissions' },
    { value: 'history', label: 'history' },
  ];
  protected readonly segment = signal('board');
  protected readonly round = returns();
  protected readonly isAdmin = computed(() => this.session.can('MISSION_ADMIN'));

  constructor() {
    inject(AppEvents).on('updateMissionTabPage', () => this.round.again());
  }

  protected createMission() {
    this.segment.set('board');
    return this.navigator.push('CreateMissionStepOnePage', { isAdmin: this.isAdmin() });
  }
}
