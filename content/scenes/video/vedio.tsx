/*
 * Puts tabs, a filter field and the shared list of fights into one dialog. The filter's choices
 * lie in a hidden box in the same container as the list, placed after it so that they open on top
 * of the fights. Sharing comes last for the same reason.
 */
import { titles } from "#builder/art/names";
import { Btn, Dialog, Frame, Mark, Tabs, Text } from "#kit";
import { Fights, Sharing } from "./_fights";

/**
 * Equals the width of the shared list, 652 + 28. The filter field and its choices both start at
 * 680 - 196 = 484, so the choices open right under the field.
 */
const width = 680;
/**
 * One filter choice. Four of them with three gaps of 8 give the list height of 168, and the line
 * under each is drawn inside the gap.
 */
const choice = { width: 176, height: 36 } as const;

/** The hall of replays: what was fought lately, by its kind. */
export default (
  <Dialog title="录像馆" width={744} height={1270} padding={[94, 32, 0]}>
    <Tabs var="tabVideo" width={width} height={58} gap={6} words={["热门", "竞技场", "冠军赛", "切磋"]} choice={165} />
    <box width={width} height={58} mouseThrough>
      <Btn var="btnCollect" label="我的收藏" color="green" size="small" x={0} y={2} width={170} height={54} />
      <picture skin="ui/baseUI/img_srk.png" sizeGrid="20,20,20,20" x={width - 196} y={3} width={196} height={52}>
        <Text var="labCon" x={16} width={130} height={52} valign="middle" sample={{ text: "全部" }} />
        <Mark var="btnChoose" kind="drop" x={148} y={12} width={38} height={28} />
      </picture>
    </box>
    <box width={width} height={980} mouseThrough>
      <Fights height={980} nothing="还没有这样的战斗" />
      <box var="imgProvince" x={width - 196} y={0} width={196} height={168} visible={false}>
        <Frame kind="row" width={196} height={184} pin={{ top: -8, bottom: -8 }} />
        <list
          var="listCon"
          x={10}
          y={0}
          width={choice.width}
          height={4 * choice.height + 24}
          spaceY={8}
          cell={
            <box {...choice}>
              <Text name="text" x={8} {...choice} valign="middle" />
              <picture name="line" {...titles.line} x={8} y={choice.height + 1} width={choice.width - 16} />
            </box>
          }
          sample={{ array: [{ text: "全部" }, { text: "1-10名" }, { text: "50名以后", line: { visible: false } }] }}
        />
      </box>
    </box>
    <Sharing />
  </Dialog>
);
