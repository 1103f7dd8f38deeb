/*
 * Stacks two panels of the same build in a dialog, one for guilds and one for players, each with
 * the condition and a list of prizes.
 */
import { Dialog, Frame, Heading, IconCell, Small } from "#kit";

const width = 590;

/**
 * `list` becomes a var of the screen, so it must be unique. The heading is centred as 320 wide:
 * (590 - 320) / 2 = 135.
 */
const Prize = ({ title, text, list }: { title: string; text: string; list: string }) => (
  <Frame kind="panel" width={width} height={228}>
    <Heading title={title} x={(width - 320) / 2} y={12} />
    <Small text={text} y={56} width={width} align="center" />
    <list var={list} x={32} y={96} width={width - 64} height={106} repeatY={1} spaceX={14} cell={<IconCell />} />
  </Frame>
);

/** What a season brings the best guild and the best player. */
export default (
  <Dialog title="巅峰奖励" width={670} height={640}>
    <Prize title="最强家族" text="赛季结算时排名第一的家族，每位成员可得" list="listClanRwd" />
    <Prize title="最强个人" text="赛季结算时功勋第一的玩家可得" list="listPlayerRwd" />
  </Dialog>
);
