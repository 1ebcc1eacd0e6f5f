/*
 * Prepares the competencies of a review for display: rating bars, comments and one document each,
 * in a behavioural and a technical list. The role flags and thingsToDo decide what is shown and
 * what can be changed. A new rating is only reported to the host, whereas comments and documents
 * are stored from here and reported afterwards through dataChanged. Everything shown is computed
 * from the inputs, so a stored change becomes visible once the host passes new data in.
 */
import { Component, computed, inject, input, model, output } from '@angular/core';
import { chevronDown } from 'ionicons/icons';
import { plainText } from '@core/display/display.rules';
import { addIcons, IonIcon } from '@core/ionic';
import type { Attachment, AttachmentOptions } from '@core/records/attachment';
import type { ReportingHierarchy } from '@core/records/scorecard';
import { Session } from '@core/server/session';
import { TextPipe } from '@core/texts/texts';
import { AttachmentField } from '@ui/forms/attachment-field';
import { without } from '@ui/forms/drafts.rules';
import { ListState } from '@ui/lists/list-state';
import { StarBar } from '@ui/lists/star-bar';
import { FigurePipe } from '@ui/text/figure';
import { Markup } from '@ui/text/markup';
import { PerformanceProvider } from '../../performance.provider';
import type { CompetencyCommentField, CompetencyItem, CompetencyRatings } from '../../review.records';
import { competencyElement, type Lacks } from '../obstacles.rules';
import { isScored } from '../review.rules';
import { authorsOf, supervisorField, type Unsent } from './competencies.rules';
import { CompetencyComment } from './competency-comment';

addIcons({ chevronDown });

/** The competencies of a review with their stars, comments and documents. Ratings are for the host to store. */
@Component({
  selector: 'scorecard-competency-todo',
  imports: [AttachmentField, CompetencyComment, FigurePipe, IonIcon, ListState, Markup, StarBar, TextPipe],
  host: { class: 'stack' },
  templateUrl: './competency-ratings.html',
  styleUrl: './competency-ratings.css',
})
export class ScorecardCompetencyTodo {
  /**
   * Must be bound, but may be undefined while the host is still loading; the lists are then empty.
   */
  readonly competencyCategoryData = input.required<CompetencyRatings | undefined>();
  readonly scorecardId = input.required<number>();
  readonly reportingHierarchy = input<ReportingHierarchy>();
  readonly emp = input(false);
  readonly supervisor = input(false);
  readonly verifier = input(false);
  /** Without it nothing can be changed. */
  readonly thingsToDo = input(false);
  readonly hideCompetencyScore = input<boolean>();
  readonly selfReviewRequiredForCompetency = input<boolean>();
  readonly isCommentsMandatoryForCompetency = input<boolean>();
  readonly lacks = input<Lacks>({});
  /** Comments that are being written. */
  readonly unsent = model<Unsent>({});
  readonly ratingChanged = output<{ data: CompetencyItem; newValue: number }>();
  /** A comment or a document has been stored: what the host has is no longer all there is. */
  readonly dataChanged = output<CompetencyItem>();

  private readonly performanceProvider = inject(PerformanceProvider);
  private readonly session = inject(Session);

  /**
   * Templates reach only members of the class, so the imported functions are repeated as fields.
   */
  protected readonly isScored = isScored;
  protected readonly plainText = plainText;
  protected readonly authors = computed(() => authorsOf(this.reportingHierarchy()));
  /**
   * Undefined when nothing may be changed, and also when the signed-in user is not among the
   * supervisors of the hierarchy.
   */
  protected readonly ownField = computed(() => {
    if (!this.thingsToDo()) return undefined;
    return this.emp() ? 'userComments' : supervisorField(this.reportingHierarchy(), this.session.employee());
  });
  /**
   * A list without items is left out together with its title.
   */
  protected readonly lists = computed(() => {
    const { behaviour, technical } = this.competencyCategoryData() ?? {};
    return [
      { title: 'behavioural', suffix: '', items: (behaviour ?? []).map(item => this.shown(item)) },
      { title: 'technical', suffix: '_t', items: (technical ?? []).map(item => this.shown(item)) },
    ].filter(({ items }) => items.length);
  });

  /**
   * Undefined removes the entry, while an empty string stays as one. For competency 12, "Good"
   * gives { 12: "Good" }, and undefined then takes key 12 out again.
   */
  protected write({ employeeCompetencyId }: CompetencyItem, text: string | undefined) {
    this.unsent.update(unsent =>
      text === undefined ? without(unsent, [`${employeeCompetencyId}`]) : { ...unsent, [employeeCompetencyId]: text },
    );
  }

  private shown(item: CompetencyItem) {
    const { docId, docName } = item;
    // The name decides whether there is a document; a null id becomes undefined to fit Attachment.
    const files: Attachment[] = docName ? [{ id: docId ?? undefined, docName, docType: '' }] : [];
    // ownField is read when the comment is sent, not when the row is built. It must be set by
    // then, so save may be offered only for the user's own comment.
    const save = (text: string) => this.send(item, this.ownField()!, text);
    return { item, id: competencyElement(item), bars: this.barsOf(item), files, attaching: this.attaching(item), save };
  }

  /**
   * While an employee still has their review to do, a supervisor's rating of 4 stays hidden; it
   * appears once thingsToDo is false. Verifiers see it in both cases.
   */
  private barsOf({ employeeRating, scoreColor, supervisorRating, supervisorScoreColor }: CompetencyItem) {
    const [emp, supervisor, thingsToDo] = [this.emp(), this.supervisor(), this.thingsToDo()];
    const isRating = supervisor && thingsToDo;
    // Employees can rate themselves only where that is required, so the same flag makes the bar
    // editable and mandatory.
    const ratesOneself = emp && thingsToDo && !!this.selfReviewRequiredForCompetency();
    return [
      {
        ...{ label: 'epmRating', stars: employeeRating, color: scoreColor, canEdit: ratesOneself, isMandatory: ratesOneself },
        isShown: emp || isScored(employeeRating),
      },
      {
        ...{ label: 'supRating', stars: supervisorRating, color: supervisorScoreColor, canEdit: isRating, isMandatory: false },
        // What is not told before the review is published would read as "0/5".
        isShown: isRating || (isScored(supervisorRating) && (this.verifier() || !thingsToDo)),
      },
    ].filter(({ isShown }) => isShown);
  }

  private attaching(item: CompetencyItem): AttachmentOptions {
    const { performanceProvider: provider } = this;
    return {
      from: ['document'],
      most: 1,
      whenFull: 'hidden',
      load: ({ id }) => provider.downloadFile(id!),
      now: {
        // Takes the first file only, in line with most: 1. The item is reported as it was before
        // the upload, so the host has to load again to get the new document.
        add: ([file]) => this.stored(item, provider.saveCompetencyAttachment(item.employeeCompetencyId, file)),
        remove: ({ id }) => this.stored(item, provider.deleteCompetencyAttachment(item.employeeCompetencyId, id)),
      },
    };
  }

  private async send(item: CompetencyItem, field: CompetencyCommentField, text: string) {
    const comment = { scorecardId: this.scorecardId(), employeeCompetencyId: item.employeeCompetencyId, [field]: text };
    // Reports a copy that already holds the new text, which the host can show while it reloads.
    await this.stored({ ...item, [field]: text }, this.performanceProvider.saveCompetencyComments(comment));
  }

  /**
   * The request is already running when it is passed in. If it fails, nothing is emitted and the
   * error goes on to the caller, so the host never hears of a change that was not stored.
   */
  private async stored(item: CompetencyItem, request: Promise<unknown>) {
    await request;
    this.dataChanged.emit(item);
  }
}
