using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The ways to buying the pass and its levels, and when the pass is offered unasked.</summary>
public static class PTokenOffers
{
    public static void BuyPass(bool isPay, bool fromLobby)
    {
        if (!PTokenIconNew.IsOpen()) UILobby.Current?.ShowTips(Localization.ActivityTooLate);
        else if (isPay) UILobby.Current?.ShowTips(Localization.HasBuyToken);
        else
        {
            PTokenBuyTokenUINew.FromLobby = fromLobby;
            ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.PTokenBuyTokenUINew, null, null, null);
        }
    }

    public static void BuyLevels(UIScope scope)
    {
        if (!PTokenIconNew.IsOpen()) UILobby.Current?.ShowTips(Localization.ActivityTooLate);
        else if (PTokenAwardTableInfoNew.MyLevelConfig() is not { IsLast: false }) UILobby.Current?.ShowTips(Localization.MaxLvl);
        else scope.Send(new HttpRequestBuyPTokenExpInfoNew(), ShowLevelPrice);
    }

    /// <summary>Whether the season of an offer has ended, which a tip then says: what is bought now counts for the next one.</summary>
    public static bool IsLate(int end)
    {
        if (UtcTimeStamp.Now < end) return false;
        UILobby.Current?.ShowTips(Localization.ActivityTooLate);
        return true;
    }

    /// <summary>Whether a claim at this level is followed by the offer: the higher the level, the more often.</summary>
    public static bool IsOfferedAt(int level) => MyLobbyPTokenInfosNew?.isPay != true && level switch
    {
        <= 10 => level % 5 == 0,
        <= 20 => level % 3 == 0,
        <= 30 => level % 2 == 0,
        _ => true,
    };

    static void ShowLevelPrice(HttpResponseBuyPTokenExpInfoNew price)
    {
        BuyPTokenExpInfoNew = price;
        if (price.count < 1) UILobby.Current?.ShowTips(Localization.GroupBuyMaxTimeTips);
        else ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.PTokenBuyExpUINew, price, null, null);
    }
}
