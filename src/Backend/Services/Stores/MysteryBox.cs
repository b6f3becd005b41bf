using Game;
using GameMessages;

namespace Backend;

/// <summary>Boxes of surprises for the coins of the season pass.</summary>
sealed class MysteryBox : Service
{
    const int c_Price = 20, c_AtOnce = 5;

    public HttpResponseMysteryBox Contents(HttpRequestMysteryBox request) => new() { itemInfos = Inside, cost = c_Price, multiTimes = c_AtOnce };

    public HttpResponseDrawMysteryBox Open(HttpRequestDrawMysteryBox request)
    {
        int count = request.type == 1 ? c_AtOnce : 1;
        Me.Spend(Account.PassCoins, count * c_Price);
        ItemInfo[] inside = Inside;
        return new() { itemInfos = Me.Win(Me.Always(nameof(MysteryBox)), Enumerable.Range(0, count).Select(_ => Luck.Pick(inside))) };
    }

    public HttpResponseMysteryBoxHis Opened(HttpRequestMysteryBoxHis request) =>
        new() { itemInfos = [.. Me.Always(nameof(MysteryBox)).prizes.Select(static prize => Luck.Item(prize.itemID, prize.itemCount))] };

    static ItemInfo[] Inside
    {
        get
        {
            IEnumerable<DropItem> looks = LocalResources.DropItemTable.Where(static item =>
                item.Type is DropItemType.IconBox or DropItemType.BubbleBox or DropItemType.Emotion && item.Seconds < 0);
            return
            [
                Luck.Item(Account.Gold, 300), Luck.Item(Account.Gold, 800), Luck.Item(Account.UniversalPieces, 3), Luck.Item(Account.Diamonds, 15),
                Luck.Item(11, 2),
                .. looks.OrderBy(static item => People.Trait((uint)item.Id, $"mystery {Calendar.Season}", int.MaxValue)).Take(4)
                    .Select(static item => Luck.Item(item.Id)),
            ];
        }
    }
}
