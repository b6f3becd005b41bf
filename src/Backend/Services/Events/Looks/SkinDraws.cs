using Game;
using GameMessages;

namespace Backend;

/// <summary>The paid draw of a skin, once in each event that has one. No two of those run in the same week.</summary>
sealed class SkinDraws : Service
{
    public const int Goods = SkinDrawActivityUI.c_DrawSkinPayID, NotPaid = 0, Paid = -1;
    const string c_Drawn = "drawn", c_Paid = "SkinDraws paid";

    /// <summary>Above 0 it is the item that was drawn.</summary>
    public static int State(Account player) => player.Unused(Goods) > 0 ? Paid : player.Run(nameof(SkinDraws)).Count(c_Drawn);

    /// <summary>The items of the skins; none while no event has the draw.</summary>
    public static uint[] Offered(World world) => [.. Prizes(world).Select(static skin => (uint)skin.itemID)];

    public static ItemInfo[] Prizes(World world) => Luck.ForGood(DropItemType.Skin, Skins(world));

    public override bool Sells(GoodsInfo goods) => goods.Id == Goods;

    public override void CheckOrder(Order order)
    {
        if (State(Me) != NotPaid || Offered(World).Length == 0) throw new Refusal("这一期已经结束或抽过了");
    }

    /// <summary>One of the skins stands for its family, as the event may be over when it is drawn.</summary>
    public override int Deliver(Order order)
    {
        Me.Always(c_Paid).counts[c_Drawn] = Prizes(World)[0].itemID;
        return base.Deliver(order);
    }

    public override ItemInfo[] Unclaimed(int goodsID) => [Pick()];

    public HttpResponseDraw6YSkinActivity Draw(HttpRequestDraw6YSkinActivity request)
    {
        (int item, int count) = Draw();
        return new() { DrawSkinID = (uint)item, skincount = count };
    }

    public HttpResponseSkinResaleRMBDraw DrawAtResale(HttpRequestSkinResaleRMBDraw request)
    {
        (int item, int count) = Draw();
        return new() { skinID = item, count = count };
    }

    static IEnumerable<int> Skins(World world)
    {
        Calendar calendar = world.Calendar;
        if (calendar.Runs(nameof(HttpResponseSettings.upFrameTime))) return SkinItems.OfFamily(SkinEvents.NewFamily);
        if (calendar.Runs(nameof(HttpResponseSettings.downFrameTime))) return SkinItems.OfFamily(SkinEvents.LeavingFamily);
        if (calendar.Runs(nameof(HttpResponseSettings.skinEvolutionActivityTime))) return SkinEvolutionActivityUpUI.ThemeSkins;
        return calendar.Runs(Schedule.ResaleDraw) ? SkinResale.WinningSkins(world) : [];
    }

    /// <summary>Chosen when it is drawn: what the player lacked at the payment may have come in another way since.</summary>
    ItemInfo Pick()
    {
        int paid = LocalResources.DropItemTable.Get(Me.Always(c_Paid).Count(c_Drawn)).TypeId;
        return Luck.Pick(Me.MissingOf(Luck.ForGood(DropItemType.Skin, SkinItems.OfFamily(LocalResources.SkinTable.Get(paid).ResidenceID))));
    }

    /// <summary>The count is that of the pieces which a skin becomes that the player has already.</summary>
    (int Item, int Count) Draw()
    {
        Me.Use(Goods);
        ItemInfo skin = Pick();
        EventRun run = Me.Run(nameof(SkinDraws));
        run.counts[c_Drawn] = skin.itemID;
        return (skin.itemID, Math.Max(1, Me.Win(run, [skin])[0].exchangeItemCount));
    }
}
