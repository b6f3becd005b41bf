/*
 * Sells draws from one odds table for pass coins, one box or ten at a time. Opened lists the
 * prizes of the same run that Open hands to Win.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>Boxes of surprises for the coins of the season pass.</summary>
sealed class MysteryBox : Service
{
    const int c_Price = 40, c_AtOnce = 10;

    EventRun Run => Me.Always(nameof(MysteryBox));

    public HttpResponseMysteryBox Contents(HttpRequestMysteryBox request) => new()
    {
        itemInfos = [.. LocalResources.GetDrawOdds(nameof(MysteryBox)).OrderBy(static row => row.Weight).Select(Luck.Item)],
        cost = c_Price, multiTimes = c_AtOnce,
    };

    public HttpResponseDrawMysteryBox Open(HttpRequestDrawMysteryBox request)
    {
        int count = request.type == 1 ? c_AtOnce : 1;
        // Ten boxes cost 10 * 40 = 400 coins, taken before anything is drawn.
        Me.Spend(Account.PassCoins, count * c_Price);
        // The sequence is lazy: each box is drawn when Win reaches it, so the filter asks what is
        // owned at that moment.
        return new() { itemInfos = Me.Win(Run, Enumerable.Range(0, count).Select(_ => Luck.Item(Luck.Draw(nameof(MysteryBox), prize => !Me.Owns(prize.ItemID))))) };
    }

    public HttpResponseMysteryBoxHis Opened(HttpRequestMysteryBoxHis request) =>
        new() { itemInfos = [.. Run.prizes.Select(static prize => Luck.Item(prize.itemID, prize.itemCount))] };

    public override void AddSampleData()
    {
        // Enough for 13 boxes: one lot of ten and three single ones.
        Me.Grant(Account.PassCoins, 520);
        foreach (DrawOddsInfo row in LocalResources.GetDrawOdds(nameof(MysteryBox)).Take(5)) Run.Remember(row.ItemID, row.ItemCount);
    }
}
