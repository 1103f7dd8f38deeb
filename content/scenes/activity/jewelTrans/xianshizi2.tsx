import { Btn } from "#kit";
import { ChoiceBag, EmptyPlace, ExchangeButtons, ExchangePlace, ground, sides, ThingSide } from "../_exchange";
import { TreasureList } from "./_treasures";

/** A spring of liquid jade, in which a treasure becomes another one. */
export default (
  <ExchangePlace
    place="ui/common/bg_yusui.jpg"
    name="ui/common/tx_yusui.png"
    head={<Btn var="btnGift" label="玉髓礼包" size="small" color="red" x={594} y={206} width={134} />}
    foot={<ExchangeButtons label="置 换" />}
    over={
      <ChoiceBag>
        <TreasureList />
      </ChoiceBag>
    }
  >
    <ThingSide
      index={0}
      sample="large_716104.png"
      empty={<EmptyPlace var="imgOpenCard" side={0} text="放入异宝" visible={false} />}
    />
    <ThingSide
      index={1}
      sample="large_716205.png"
      empty={<EmptyPlace var="imgNil" side={1} text="想要的" visible={false} />}
    />
    <Btn var="btnBag" label="选择异宝" size="small" color="blue" x={sides[0] - 67} y={ground + 184} width={134} />
    <Btn var="box2" label="选择目标" size="small" color="green" x={sides[1] - 67} y={ground + 184} width={134} />
  </ExchangePlace>
);
