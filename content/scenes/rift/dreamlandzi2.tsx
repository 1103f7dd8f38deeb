import { titles } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import { Btn, Frame, IconRoom, Small } from "#kit";
import { Meeting } from "./_dreamland";

/** A chest that sleeps until somebody brings its key. */
export default (
  <Meeting
    picture="img_mengxiang"
    height={590}
    bubble="imgContent"
    words="labQuest"
    saying="箱子闭着眼睛，睡得正香。听说里面装着<span color='#bc3131'>下面其中一样</span>宝物。"
  >
    <Frame kind="tray" x={27} y={304} width={606} height={112}>
      <list
        var="listItems"
        x={9}
        y={11}
        width={588}
        height={90}
        spaceX={9}
        repeatY={1}
        cell={
          <control is="game.acg.render.sysTools.comp.ItemBox" width={90} height={90} scale={0.849}>
            <IconRoom x={0} y={0} />
          </control>
        }
      />
    </Frame>
    <picture skin={titles.purse.skin} sizeGrid={titles.purse.sizeGrid} x={122} y={446} width={150} height={44}>
      <icon resID="qy_yaoshi.png" x={4} y={-2} width={48} height={48} />
      <label
        var="labKeyCnt"
        x={54}
        width={84}
        height={44}
        align="center"
        valign="middle"
        fontSize={26}
        bold
        stroke={3}
        strokeColor={colors.pale}
        sample={{ text: "0/1", color: colors.bad }}
      />
    </picture>
    <Btn var="btnOpen" label="开 启" x={330} y={434} />
    <Small
      text="注：每一把钥匙对应一个宝箱，请前往寻找吧！"
      x={27}
      y={526}
      width={606}
      align="center"
      fontSize={sizes.small}
    />
  </Meeting>
);
