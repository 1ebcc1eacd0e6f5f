import { Component } from '@angular/core';
import { pageParts } from '@ui/page/page-parts';
import { PersonRow } from '@ui/people/person-row';
import { reviews } from './rewards.content';

@Component({
  selector: 'view-all-reviews',
  imports: [pageParts, PersonRow],
  template: `
    <page-header title="rewards.reviews" />
    <ion-content>
      <div class="page">
        <ul class="card flush">
          @for (review of reviews; track review) {
            <li>
              <person-row [person]="review"
                ><span class="detail soft">{{ review.words | t }}</span></person-row
              >
            </li>
          }
        </ul>
      </div>
    </ion-content>
  `,
})
export class ViewAllReviews {
  protected readonly reviews = reviews;
}
