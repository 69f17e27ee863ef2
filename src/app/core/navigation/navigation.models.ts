import { Module } from '@core/modules/module.models';

/** A module that the menus lead to, with its address. */
export interface MenuEntry extends Module {
  routeCommands: (string | number)[];
}
