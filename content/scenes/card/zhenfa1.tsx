/*
 * Offers the arrays for a line-up in a dialog: a single row on top for the one in use, and a
 * scrolling list of the same rows below it.
 */
import { Btn, Dialog, Frame, Sign, Strong, Text } from "#kit";

const runtime = "gamePlay.proxys.renderImpl.sysImple.Managers.card.runtime";
/**
 * Shared by the row, its frame and the list's width. The top row ends at 112 + 126 = 238, before
 * the list at 256.
 */
const row = { width: 570, height: 126 } as const;

/**
 * The list's template passes no props, while boxEquip gets a var and a place.
 */
const ArrayRow = (props: { var?: string; x?: number; y?: number }) => (
  <control is={`${runtime}.ZhenFaChangeBox`} {...row} {...props}>
    <Frame kind="row" {...row} />
    <picture name="ctn" x={16} y={17} width={92} height={92} mouse sample={{ skin: "ui/baseUI/img_zhenfa1.png" }} />
    <Strong name="name" x={124} y={20} fontSize={26} sample={{ text: "鱼鳞阵" }} />
    <Text
      name="desc"
      x={124}
      y={58}
      width={300}
      height={56}
      wordWrap
      fontSize={20}
      sample={{ text: "鱼鳞相护：前排加生命与减伤，后排加攻击。" }}
    />
    <Btn name="act" label="穿戴" size="small" color="blue" x={434} y={38} />
  </control>
);

/** The choice of a line-up's formation array. */
export default (
  <Dialog title="选择阵法" height={780}>
    <box x={40} y={0} width={row.width} height={780} mouseThrough>
      <ArrayRow var="boxEquip" x={0} y={112} />
      <list
        var="listRelic"
        y={256}
        width={row.width}
        height={460}
        repeatX={1}
        spaceY={10}
        scroll="vertical"
        cell={<ArrayRow />}
      />
      <Sign kind="more" var="imgTipNext" x={263} y={706} visible={false} />
    </box>
  </Dialog>
);
