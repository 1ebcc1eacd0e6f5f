import {
  Component,
  computed,
  type ElementRef,
  inject,
  Injector,
  input,
  type OnInit,
  runInInjectionContext,
  signal,
  viewChild,
} from '@angular/core';
import { KudosProvider } from '@core/clients/kudos.provider';
import { MissionPostsProvider } from '@core/clients/mission-posts.provider';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { leaver } from '@core/navigation/navigator';
import type { Kudos } from '@core/records/kudos';
import { Texts } from '@core/texts/texts';
import { Drafts } from '@ui/forms/drafts';
import { leadTo } from '@ui/forms/lead-to';
import { TextInput } from '@ui/forms/text-input';
import { KudosPanel } from '@ui/kudos/kudos-panel';
import { pageParts } from '@ui/page/page-parts';
import { ChosenPeople } from '@ui/people/chosen-people';
import { nobody } from '@ui/people/selection.rules';
import { draftName, kudosData, type KudosWords, noWords, outOfKudos, type WithBadge } from './kudos-steps';

@Component({
  selector: 'kudos-post-page',
  imports: [pageParts, ChosenPeople, KudosPanel, TextInput],
  templateUrl: './kudos-post.page.html',
  styles: 'textarea.control { color: var(--text); }',
})
export class KudosPostPage implements OnInit {
  readonly params = input.required<WithBadge>();

  private readonly injector = inject(Injector);
  private readonly kudosProvider = inject(KudosProvider);
  private readonly missionPosts = inject(MissionPostsProvider);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly texts = inject(Texts);
  private readonly message = viewChild<ElementRef<HTMLElement>>('message');

  protected readonly leave = leaver();
  protected readonly outOfKudos = outOfKudos;
  protected readonly editKudos = signal(true);
  protected readonly isRefused = signal(false);
  protected readonly hasMessage = computed(() => !!this.params().words().content.trim());
  protected readonly recipients = computed(() => ({
    ...nobody,
    people: this.params().selectedEmployees,
    groups: this.params().selectedGroups,
  }));
  protected readonly preview = computed((): Kudos => {
    const { badge, banner, kudosCompetency, selectedEmployees } = this.params();
    const sampleEmployee = selectedEmployees[0] ?? { displayName: this.texts.t('personName') };
    return { id: 0, badge, banner, sampleEmployee, competencyTitle: kudosCompetency?.title };
  });

  ngOnInit() {
    const keep = () =>
      inject(Drafts).keep(
        () => draftName(this.params()),
        this.params().words,
        () => noWords,
      );
    runInInjectionContext(this.injector, keep);
  }

  protected write(change: Partial<KudosWords>) {
    this.params().words.update(words => ({ ...words, ...change }));
    if (change.content) this.isRefused.set(false);
  }

  protected post() {
    const { missionId } = this.params();
    if (!this.hasMessage()) {
      this.isRefused.set(true);
      leadTo(this.message()?.nativeElement);
      return this.reusableUtils.showToast('pleaseEnterMessage');
    }
    const kudos = kudosData(this.params());
    const send = () => (missionId ? this.missionPosts.postMissionKudos(missionId, kudos) : this.kudosProvider.postKudo(kudos));

    const told = { indicator: false, toast: 'kudosPostedSuccessfully', tellHub: !!missionId };
    return this.leave.after(send, told, outOfKudos(missionId));
  }
}
