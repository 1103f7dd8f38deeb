/*
 * Offers three picture buttons that lead to the groups of rankings. Each passes its var through to
 * the button, and a red dot is added only where a dot is named.
 */
import type { Common } from "#builder/scenes/elements";
import { OnDark, Page, RedDot } from "#kit";

/**
 * Spread before the other props, so a size given by a caller would win over this one.
 */
const way = { width: 702, height: 262 } as const;

/** The way to a group of rankings. */
const Way = ({ picture, text, dot, ...props }: Common & { picture: string; text: string; dot?: string }) => (
  <button skin={`ui/paihang/${picture}.png`} stateNum={1} {...way} {...props}>
    <OnDark text={text} x={28} y={92} width={430} wordWrap leading={10} />
    {dot && <RedDot var={dot} x={668} y={-4} />}
  </button>
);

/** The door to all rankings. */
export default (
  <Page title="排行榜" background="honours" gap={60} padding={[160, 24, 120]} spread>
    <Way picture="paihang_jindu" text="战力、冒险、等级，看谁走得最远" var="btnRank1" dot="imgTipProg" />
    <Way picture="paihang_yangcheng" text="水火风雷阴阳，六系各有最强的英雄" var="btnRank2" dot="imgTipCult" />
    <Way picture="paihang_kuafu" text="各服务器的家族与高手，在此一较高下" var="btnRank3" />
  </Page>
);
