using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>What the screens with titles share: which ones a player wears and shows, and how the player changes that.</summary>
public static class Titles
{
    const int c_Wear = 0, c_TakeOff = 1, c_Show = 2, c_Hide = 3;

    /// <summary>0 for none.</summary>
    public static int Worn(HttpResponsePlayerInfo? player) => IfOwned(LocalDataCenter.GetParam(player?.publicInfo, PublicParamType.UseTitle), player);

    /// <summary>The title in a place of the show, 0 for none.</summary>
    public static int OnShow(HttpResponsePlayerInfo? player, int place) => IfOwned(player?.showTitleIds?.ElementAtOrDefault(place) ?? 0, player);

    /// <summary>Empty for a title that isn't owned.</summary>
    public static string TimeLeft(TitleServerData? title) => title?.expiredTimeLeft switch
    {
        null or 0 => "",
        < 0 => Localization.HeadBoxText2,
        int left => StringUtility.Format(Localization.MailRemainTime, UITimeText.GetFormatTime(left, "")),
    };

    public static void Wear(int id, VoidCallback? then = null) => UseTitle(c_Wear, id, Tip(Localization.WearSuccess, then), Tip(Localization.WearFail));
    public static void TakeOff(int id, VoidCallback? then = null) =>
        UseTitle(c_TakeOff, id, Tip(Localization.UndressSuccess, then), Tip(Localization.UndressFail));

    public static void Show(int id, VoidCallback? then = null) =>
        ShowTitle(c_Show, id, GetFreeShowTitleIndex(PlayerInfo), Tip(Localization.ShowSuccess, then), Tip(Localization.ShowFail));

    public static void Hide(int id, VoidCallback? then = null) =>
        ShowTitle(c_Hide, id, GetInShowTitleIndex(id, PlayerInfo), Tip(Localization.UnShowSuccess, then), Tip(Localization.UnShowFail));

    /// <summary>A title has just run out before the player's eyes.</summary>
    public static void ReportTimeOut() => RefreshAssetsInfo(static () => OnMyTitlesTimeOut.Raise());

    public static void ListenToChanges(UIScope scope, Action draw)
    {
        scope.Listen(ref OnMyTitlesUseChanged, _ => draw());
        scope.Listen(ref OnMyTitlesShowChanged, (_, _) => draw());
        scope.Listen(ref OnMyTitlesTimeOut, draw);
    }

    static int IfOwned(int id, HttpResponsePlayerInfo? player) => IsOwnedTitle(id, player) ? id : 0;

    static VoidCallback Tip(string text, VoidCallback? then = null) => () =>
    {
        UILobby.Current?.ShowTips(text);
        then?.Invoke();
    };
}
