/*
 * Makes the game stage in setUp and passes calls on to it, so setUp has to come before the other
 * methods.
 */
import type { BundleContextAbstract } from "#client/vudra/framework/BundleContextAbstract";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { stage } from "#engine/Stage";
import { GameStage } from "../ui/components/GameStage";

/** Holds the one game stage for the display bundle. */
export class DisplayProxy {
  private _gameStage!: GameStage;

  constructor(private readonly _context: BundleContextAbstract) {}

  setUp(): void {
    // Only the exact text "true" counts: with "TRUE" or no such property, the game stage doesn't
    // react to Ctrl+C.
    const debug = this._context.getProperty("system.debug") === "true";
    this._gameStage = create(GameStage, this._context.getStage() ?? stage, debug);
  }

  getGameStage(): GameStage {
    return this._gameStage;
  }

  getUIPoint(name: string): Container | undefined {
    return this._gameStage.getUIPoint(name);
  }

  setState(state: string): void {
    this._gameStage.setState(state);
  }

  hideModule(name: string): void {
    this._gameStage.hideModule(name);
  }
}
