/*
 * Builds the dialog in which a piece and its outcome stand side by side in a panel, with the two
 * material slots below. The four slots come from one component, and their captions are placed by
 * hand: 103 + 70 and 120 + 53 both give 173.
 */
import { cells } from "#builder/art/names";
import { Btn, CostLine, Dialog, Frame, Mark, Sign, Small, Strong } from "#kit";

/**
 * Renames the prop on the way in, since var is a reserved word and can't be a local name. Without
 * plus, no mark is drawn; with it, the mark has its mouse turned off so that the box beneath takes
 * the click.
 */
const Place = ({ var: name, x, y, plus }: { var: string; x: number; y: number; plus?: boolean }) => (
  <box var={name} x={x} y={y} width={106} height={106} mouse>
    <picture {...cells.item[0]} width={106} height={106} />
    {plus && <Mark kind="plus" name="plus" x={31} y={31} mouseEnabled={false} />}
  </box>
);

/** Two pieces go into a third, which becomes a better one. */
export default (
  <Dialog title="神装突破" height={700} padding={0}>
    <Frame kind="panel" x={40} y={108} width={570} height={190} />
    <Place var="imgItem0" x={120} y={132} />
    <Sign kind="right" x={300} y={158} />
    <Place var="imgItemAfter" x={424} y={132} />
    <Small var="labEx1" text="突破前" x={103} y={248} width={140} align="center" />
    <Small var="labEx" text="突破后" x={407} y={248} width={140} align="center" />
    <Strong var="labMain" text="选择材料神装" x={40} y={318} width={570} align="center" />
    <Place var="imgItem1" x={186} y={356} plus />
    <Place var="imgItem2" x={358} y={356} plus />
    <Small var="labTip" text="需要2件同部位、同星级、同品质的神装" x={40} y={478} width={570} align="center" />
    <CostLine var="boxCost" x={256} y={516} />
    <Btn var="btnBreak" label="突 破" x={232} y={574} />
    <Mark kind="help" var="btnIntro" x={556} y={590} />
  </Dialog>
);
