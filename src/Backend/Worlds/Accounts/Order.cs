using Game;

namespace Backend;

/// <summary>Something ordered for real money.</summary>
sealed class Order
{
    public string id = "", param = "";
    public int goodsID, price;

    public GoodsInfo Goods => LocalResources.GoodsTable.Get(goodsID);
}
