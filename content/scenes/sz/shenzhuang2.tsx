import { Dialog, Sign } from "#kit";
import { SpareGear, WornGear } from "./_divineGear";

/** What a hero can put on in a slot, below what he wears there. */
export default (
  <Dialog title="神装替换" height={829} padding={0}>
    <WornGear var="boxEquip" x={30} y={100} />
    <list
      var="listEquip"
      nothing="没有可以替换的神装"
      x={30}
      y={260}
      width={590}
      height={470}
      repeatX={1}
      spaceY={8}
      scroll="vertical"
      cell={<SpareGear />}
    />
    <Sign kind="more" var="imgArrow" x={303} y={740} visible={false} />
  </Dialog>
);
