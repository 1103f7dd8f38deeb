import { EventDispatcher } from "#engine/EventDispatcher";

/**
 * Carries what the host of the game tells to whoever shows it: "sceneChange" when the player came back to the game by
 * another way, and "canPayChange" when the host has said whether payment is open.
 */
export class EventBridge extends EventDispatcher {
  private static _me?: EventBridge;

  static getMe(): EventBridge {
    EventBridge._me ??= new EventBridge();
    return EventBridge._me;
  }
}
