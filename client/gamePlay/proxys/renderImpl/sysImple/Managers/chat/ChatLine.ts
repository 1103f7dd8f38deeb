import { world } from "#client/game/acg/logic/world";

/** A line of the chat: the server's record, or as much of one as a feature has put together. */
export type ChatLine = Partial<netData.stCretChat> & { btChatType: number };

export const isMine = ({ dwSrcOnlyId }: ChatLine): boolean => dwSrcOnlyId === world.data.OnlyId;

/** Who else has to do with a line: its sender, or whom the player writes to. */
export const otherOf = (line: ChatLine): number => (isMine(line) ? line.dwDestOnlyId : line.dwSrcOnlyId) ?? 0;
