import { DrawnGoods, NewGoods, Shelf, shelfWidth } from "../_goods";

/** A shop whose goods are drawn, on a page of the mall. */
export default (
  <scene width={750} height={922} mouseThrough pin={{ top: 0, bottom: 0 }}>
    <NewGoods x={24} y={-4} width={710} />
    <Shelf
      var="listItem"
      x={(750 - shelfWidth) / 2}
      y={84}
      height={838}
      pin={{ top: 84, bottom: 0 }}
      cell={<DrawnGoods />}
    />
  </scene>
);
