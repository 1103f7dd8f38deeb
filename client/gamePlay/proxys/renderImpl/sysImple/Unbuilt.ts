import type { Container } from "#engine/Container";

/**
 * What others already call of managers that are not built yet. When a manager lands, its line goes from here and its own
 * file declares its field instead.
 */
declare module "#client/game/acg/render/managers" {
  interface Managers {
    soundCtrl?: {
      playEffectSound(name: string): void;
      checkPlayBGM(instance?: object): void;
    };
    funEntranceManager?: {
      changeUI2HomeMode(home: boolean, commander: unknown): void;
      checkShowCPChangeTips(): void;
    };
    actEntranceManager?: { hideByCmder(commander: unknown, hide: boolean): void };
    combatChlgManager?: { curField?: object };
    combatInfoManager?: { autoHunting: boolean };
    funcopenManager?: { checkAwaitSysGuide(): void };
    guideManager?: { pushGuide(id: number): void; getComponent?(name: string): Container | undefined };
  }
}
