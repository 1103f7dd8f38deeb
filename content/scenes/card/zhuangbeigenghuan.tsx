import { Dialog, PieceRow, Sign } from "#kit";

/** What a hero can put on, below what he wears. */
export default (
  <Dialog title="装备更换" height={829}>
    <PieceRow var="boxEquip" worn x={30} y={112} />
    <list
      var="listEquip"
      nothing="背包里没有合适的装备"
      x={30}
      y={279}
      width={590}
      height={441}
      repeatX={1}
      spaceY={8}
      scroll="vertical"
      cell={<PieceRow />}
    />
    <Sign kind="more" var="imgArrow" x={303} y={736} visible={false} />
  </Dialog>
);
