import { Dialog, Frame, Heading, ItemCell } from "#kit";

/** Names stand below the cells, in the room between the rows. */
const rewards = (name: string) => (
  <list var={name} x={11} y={56} width={534} height={106} spaceX={36} spaceY={46} cell={<ItemCell height={106} />} />
);

/** What can come out of a random box: the treasures first. */
export default (
  <Dialog title="奖励预览" width={650} height={760}>
    <Frame kind="tray" width={586} height={580}>
      <panel var="pContent" x={15} y={14} width={556} height={552} scroll="vertical">
        <vbox var="boxContent" x={0} y={0} width={556} align="start">
          <box var="box1" width={556} height={370}>
            <Heading title="极品" x={118} />
            {rewards("listItem1")}
          </box>
          <box var="box2" width={556} height={370}>
            <Heading title="稀有" x={118} />
            {rewards("listItem2")}
          </box>
        </vbox>
      </panel>
    </Frame>
  </Dialog>
);
