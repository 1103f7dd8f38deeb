/*
 * Builds a search line, a scrolling list of guilds and a bottom bar for the filter and for
 * founding a guild. The return button starts hidden at the left of that bar, where the filter's
 * check box also stands, so the two should not be visible together.
 */
import { colors } from "#builder/art/palette";
import { Btn, Dialog, Frame, Html, Small, Text } from "#kit";
import { boxes, NameField } from "./_clan";

const width = 640;
/**
 * Leaves 12 on either side of the tray, as 640 - 24 = 616. With gaps of 8, five rows take 5 * 138
 * + 4 * 8 = 722 of the list's 736.
 */
const row = { width: 616, height: 138 };

/**
 * Repeated for each guild, so its parts have names local to the row, and each row has an apply
 * button of its own.
 */
const guild = (
  <control is={`${boxes}.ClanBox`} {...row}>
    <Frame kind="row" {...row} />
    <Html name="name" x={24} y={12} width={430} sample={{ html: "听雨楼(3级)" }} />
    <Small text="族长" x={24} y={61} />
    <Text name="master" x={74} y={59} sample={{ text: "s1.顾长风" }} />
    <Small text="成员" x={290} y={61} />
    <Text name="num" x={340} y={59} sample={{ text: "8/16" }} />
    <Small name="condi1" x={24} y={97} sample={{ text: "等级:20级" }} />
    <Small name="condi2" x={180} y={97} sample={{ text: "战力:20万" }} />
    <Btn name="btnApply" label="申 请" size="small" x={474} y={44} />
  </control>
);

/** The guilds that a player can join, and the way to one of his own. */
export default (
  <Dialog title="家 族" width={710} height={1080}>
    <row width={width} gap={14}>
      <NameField var="iSearch" width={446} prompt="输入家族名" />
      <Btn var="btnSearch" label="搜 索" color="blue" width={170} />
    </row>
    <box width={width} height={760}>
      <Frame kind="tray" x={0} y={0} width={width} height={760} />
      <list
        var="listGuild"
        nothing="没有找到合适的家族，不如自己创建一个"
        x={12}
        y={12}
        width={row.width}
        height={736}
        spaceY={8}
        scroll="vertical"
        cell={guild}
      />
    </box>
    <box var="boxList" width={width} height={72}>
      <check
        var="cNotFullMem"
        skin="ui/baseUI/check.png"
        label="只看有空位的家族"
        labelSize={24}
        labelColors={colors.text}
        x={8}
        y={14}
      />
      <Btn var="btnReturn" label="返 回" color="green" x={0} y={2} visible={false} />
      <Btn var="btnCreate" label="创建家族" x={width - 190} y={2} />
    </box>
  </Dialog>
);
