using GameMessages;

namespace Game;

public static partial class LocalPlayerDatabase
{
    public static VoidCallback? OnNewTitleInfoChanged;
    public static VoidCallback? OnMyTitlesChanged;
    public static VoidCallback? OnMyTitlesTimeOut;

    /// <summary>With the title now in use, 0 for none.</summary>
    public static ObjectCallback<int>? OnMyTitlesUseChanged;

    /// <summary>With the title now shown, 0 for none, and its place.</summary>
    public static ObjectCallback2<int, int>? OnMyTitlesShowChanged;

    public static HttpResponseTitleInfos? MyTitleInfos;

    public static GameAsyncCallback? RefreshMyTitleInfos(VoidCallback? onSuccess = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestGetTitleInfos(), static answer =>
        {
            MyTitleInfos = answer;
            OnMyTitlesChanged.Raise();
        }, onSuccess, onFailure);

    public static TitleServerData? GetTitleServerData(int titleId, TitleServerData[]? titles) =>
        ArrayUtility.Find(titles, title => title.id == titleId);

    /// <summary>The first place where no title is shown yet, -1 for none.</summary>
    public static int GetFreeShowTitleIndex(HttpResponsePlayerInfo? playerInfo) => GetInShowTitleIndex(0, playerInfo);

    /// <summary>Where a title is shown, -1 for nowhere.</summary>
    public static int GetInShowTitleIndex(int titleId, HttpResponsePlayerInfo? playerInfo) =>
        playerInfo?.showTitleIds is { } shown ? Array.IndexOf(shown, titleId) : -1;

    public static bool IsOwnedTitle(int titleId, HttpResponsePlayerInfo? playerInfo) =>
        ArrayUtility.FindIndex(playerInfo?.titles, title => title.id == titleId && title.expiredTimeLeft != 0) >= 0;

    public static bool IsInShowTitle(int titleId, HttpResponsePlayerInfo? playerInfo) =>
        GetInShowTitleIndex(titleId, playerInfo) >= 0 && HasTimeLeft(titleId, playerInfo);

    public static bool IsCanShowTitle(int titleId, HttpResponsePlayerInfo? playerInfo) =>
        HasTimeLeft(titleId, playerInfo) && GetInShowTitleIndex(titleId, playerInfo) < 0 && GetFreeShowTitleIndex(playerInfo) >= 0;

    static bool HasTimeLeft(int titleId, HttpResponsePlayerInfo? playerInfo) =>
        GetTitleServerData(titleId, playerInfo?.titles) is { expiredTimeLeft: not 0 };

    /// <summary>Puts a title into use (type 0) or out of it (1).</summary>
    public static void UseTitle(int type, int titleId, VoidCallback? onSuccess = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestUseTitle { type = type, id = titleId }, null, () =>
        {
            int used = type == 0 ? titleId : 0;
            LocalDataCenter.SetParam(PlayerInfo?.publicInfo, PublicParamType.UseTitle, used);
            RefreshAssetsInfo();
            OnMyTitlesUseChanged.Raise(used);
            onSuccess?.Invoke();
        }, onFailure);

    /// <summary>Shows a title at a place (type 2) or empties the place (3).</summary>
    public static void ShowTitle(int type, int titleId, int index, VoidCallback? onSuccess = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestUseTitle { type = type, id = titleId, index = index }, null, () =>
        {
            int shown = type == 2 ? titleId : 0;
            if (PlayerInfo?.showTitleIds is { } places && (uint)index < (uint)places.Length) places[index] = shown;
            RefreshAssetsInfo();
            OnMyTitlesShowChanged.Raise(shown, index);
            onSuccess?.Invoke();
        }, onFailure);

    /// <summary>Tells the server that the player has seen a new title.</summary>
    public static void ClearNewTitle(int titleId) => AskQuietly(new HttpRequestClearWardrobeNewObtain { newTitles = titleId }, _ =>
    {
        if (GarderobeNewObtain is { } marks) Unmark(ref marks.newTitles, titleId);
        OnNewTitleInfoChanged.Raise();
    });
}
