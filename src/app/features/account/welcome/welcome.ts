import { Component } from '@angular/core';
import { IonContent } from '@core/ionic';
import { TextPipe } from '@core/texts/texts';

/** Logo and greeting; the ways in go inside. */
@Component({
  selector: 'welcome',
  imports: [IonContent, TextPipe],
  template: `
    <ion-content [scrollY]="false">
      <div class="room">
        <img class="logo" src="assets/imgs/login-logo.svg" alt="" />
        <img class="picture" src="assets/imgs/welcome.svg" alt="" />
        <h1 class="large">{{ 'welcomeTitle' | t }}</h1>
        <p class="soft">{{ 'welcomeText' | t }}</p>
      </div>
    </ion-content>
    <!-- Below what scrolls: messages stand above it. -->
    <div class="ways stack"><ng-content /></div>
  `,
  styleUrl: './welcome.css',
})
export class Welcome {}
