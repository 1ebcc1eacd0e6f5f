import { Component, model } from '@angular/core';
import { addIcons } from '@core/ionic';
import { changedRow, rowKey, withoutRow } from '@core/values/rows';
import { add, trashOutline } from 'ionicons/icons';
import { MixpanelListener } from '@ui/analytics/mixpanel-listener';
import { NumberInput } from '@ui/forms/number-input';
import { TextInput } from '@ui/forms/text-input';
import { pageParts } from '@ui/page/page-parts';
import type { Reward } from '../mission.records';

addIcons({ add, trashOutline });

/** What members can earn. */
@Component({
  selector: 'rewards-field',
  imports: [pageParts, MixpanelListener, NumberInput, TextInput],
  host: { class: 'stack tight' },
  templateUrl: './rewards-field.html',
  styleUrl: './terms.css',
})
export class RewardsField {
  readonly rewards = model.required<Reward[]>();

  protected readonly rowKey = rowKey;
  protected readonly withoutRow = withoutRow;
  protected readonly bounds = ['min', 'max'] as const;

  protected addRewards() {
    this.rewards.update(all => [...all, { name: '', min: '', max: '' }]);
  }

  protected updateReward(reward: Reward, part: keyof Reward, text = '') {
    this.rewards.update(all => changedRow(all, reward, { [part]: text }));
  }
}
