import { Btn, Sign } from "#kit";
import {
  ChoiceBag,
  EmptyPlace,
  ExchangeButtons,
  ExchangeNote,
  ExchangePlace,
  ground,
  sides,
  ThingSide,
} from "../_exchange";
import { TreasureList } from "./_treasures";

/** The same spring hands on what was put into a treasure. */
export default (
  <ExchangePlace
    place="ui/common/bg_yusui.jpg"
    name="ui/common/tx_chuancheng.png"
    foot={
      <ExchangeButtons label="传 承">
        <ExchangeNote var="htmlDesc" />
      </ExchangeButtons>
    }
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
      sample="large_716706.png"
      empty={<EmptyPlace var="imgNil" side={1} text="传承者" visible={false} />}
    />
    <Btn var="btnBag" label="选择异宝" size="small" color="blue" x={sides[0] - 67} y={ground + 184} width={134} />
    <Sign kind="search" var="img2" x={sides[1] + 112} y={ground - 60} mouse />
  </ExchangePlace>
);
