/*
 * Builds the window for the card from two lists, the goods it brings at once and the privileges it
 * gives, with a single button to buy it.
 */
import { farm, marks } from "#builder/art/names";
import { Btn, Dialog, Frame, Heading, Html, ItemCell } from "#kit";

/**
 * One line of listDesc, as wide as that list. Six lines take 6 * 38 = 228 of its 230, so a seventh
 * would no longer fit.
 */
const Privilege = () => (
  <box width={500} height={38}>
    <picture {...marks.star} x={4} y={3} width={28} height={28} />
    <Html name="desc" x={44} y={4} width={450} sample={{ html: "立即开垦第六块地" }} />
  </box>
);

/** The farm's card: what comes with it, and what it is good for. A click beside it closes the window. */
export default (
  <Dialog title="农场月卡" width={620} height={840} close={false}>
    <picture {...farm.crops[7]} x={200} y={70} />
    <Heading title="立即获得" x={150} y={240} />
    <list
      var="listRwd"
      y={290}
      width={400}
      height={150}
      spaceX={24}
      scroll=""
      cell={<ItemCell />}
      pin={{ centerX: 0 }}
    />
    <Frame kind="tray" x={46} y={446} width={528} height={262} />
    <list
      var="listDesc"
      x={62}
      y={466}
      width={500}
      height={230}
      scroll=""
      sample={{ array: [0, 1, 2, 3, 4, 5] }}
      cell={<Privilege />}
    />
    <Btn var="btnGet" label="30元" size="wide" x={175} y={730} />
  </Dialog>
);
