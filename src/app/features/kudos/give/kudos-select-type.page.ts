import { Component, inject, input, signal } from '@angular/core';
import { Navigator } from '@core/navigation/navigator';
import { pageParts } from '@ui/page/page-parts';
import { type Segment, SegmentBar } from '@ui/page/segment-bar';
import type { KudosStart } from './kudos-steps';

type KudosType = KudosStart['kudosType'];

@Component({
  selector: 'kudos-select-type-page',
  imports: [pageParts, SegmentBar],
  template: `
    @let isTeam = kudosType() === 'TEAM';
    <page-header title="kudosWhoFor" />
    <ion-content>
      <div class="page">
        <segment-bar [segments]="types" [(value)]="kudosType" />
        <div class="card stack centred">
          <img alt="" height="112" [src]="'assets/imgs/kudos/' + (isTeam ? 'TEAM_PLAYER' : 'THANK_YOU') + '.svg'" />
          <p>{{ (isTeam ? 'kudosTypeTeamDescription' : 'kudosTypeIndividualDescription') | t }}</p>
        </div>
      </div>
    </ion-content>
    <page-footer>
      <button class="button full" type="button" (click)="kudosRecipients()">{{ 'next' | t }}</button>
    </page-footer>
  `,
})
export class KudosSelectTypePage {
  readonly params = input.required<Omit<KudosStart, 'kudosType'> & { kudosType: string; pageInfo?: string }>();

  private readonly navigator = inject(Navigator);

  protected readonly kudosType = signal<KudosType>('INDIVIDUAL');
  protected readonly types: Segment<KudosType>[] = [
    { value: 'INDIVIDUAL', label: 'kudosTypeIndividual' },
    { value: 'TEAM', label: 'kudosTypeTeam' },
  ];

  protected kudosRecipients() {
    return this.navigator.push('ChooseRecipientPage', { ...this.params(), kudosType: this.kudosType() });
  }
}
