import { SpeechBubble } from "#kit";

/** What other players say. */
export default <SpeechBubble is="gamePlay.proxys.renderImpl.sysImple.Managers.chat.ChatMsgBox" />;
