import { SpeechBubble } from "#kit";

/** What the player says himself. */
export default <SpeechBubble is="gamePlay.proxys.renderImpl.sysImple.Managers.chat.ChatMsgBox" right />;
