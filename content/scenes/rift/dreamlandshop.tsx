import { Btn } from "#kit";
import { Meeting } from "./_dreamland";
import { DreamGoods, goods } from "./_goods";

/** The merchant who trades in dreams. */
export default (
  <Meeting
    picture="img_mengshang"
    height={672}
    bubble="imgContent"
    words="labDesc"
    saying="别声张，别声张！这些都是从<span color='#bc3131'>别人的梦</span>里捡来的，天一亮就不作数了。"
  >
    <list
      var="listGoods"
      y={314}
      width={3 * 171}
      height={goods.height}
      spaceX={171 - goods.width}
      repeatY={1}
      pin={{ centerX: 0 }}
      cell={<DreamGoods />}
    />
    <Btn var="btnReturn" label="离开" color="green" x={235} y={572} />
  </Meeting>
);
