import { createEnvironmentInjector, type EnvironmentInjector } from '@angular/core';
import {
  ActionSheetController,
  AlertController,
  LoadingController,
  ModalController,
  PopoverController,
  ToastController,
} from '@ionic/angular';

export function makeControllers(parent: EnvironmentInjector) {
  const injector = createEnvironmentInjector([ModalController, PopoverController], parent);
  return {
    alerts: injector.get(AlertController),
    sheets: injector.get(ActionSheetController),
    indicators: injector.get(LoadingController),
    modals: injector.get(ModalController),
    popovers: injector.get(PopoverController),
    toasts: injector.get(ToastController),
  };
}

export type Controllers = ReturnType<typeof makeControllers>;
export type Dialog = HTMLIonAlertElement | HTMLIonActionSheetElement;
export type { AlertOptions } from '@ionic/angular';
