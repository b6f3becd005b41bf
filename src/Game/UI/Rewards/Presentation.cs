using System.Collections;
using GameMessages;

namespace Game;

/// <summary>
/// What a show, such as a chest or a capsule machine, has still to present. When its screen is closed, whoever closes it, the player is
/// told of the rest, and what is to follow the reward happens once, after that. Made by <see cref="UIScope.Present"/>.
/// </summary>
public sealed class Presentation
{
    /// <summary>Seconds in which nobody has read yet what has come up.</summary>
    internal const float Reading = .7f;

    /// <summary>So many prizes get the page for many rewards.</summary>
    const int c_Many = 10;

    readonly List<ItemInfo> m_Rest;
    readonly VoidCallback m_End;

    internal Presentation(UIScope show, IEnumerable<ItemInfo> items, VoidCallback? next)
    {
        m_Rest = [.. items];
        m_End = show.Finally(() =>
        {
            if (m_Rest.Count == 0)
            {
                next.Raise();
                return;
            }
            AfterRefresh(() => Show([.. m_Rest], next));
        });
    }

    /// <summary>For a show that goes on with more.</summary>
    public void Add(IEnumerable<ItemInfo> items) => m_Rest.AddRange(items);

    /// <summary>The show itself has presented it.</summary>
    public void Shown(ItemInfo item) => m_Rest.Remove(item);

    public void AllShown() => m_Rest.Clear();

    /// <summary>The show is over, though its screen stays: it is time for what is left.</summary>
    public void End() => m_End();

    /// <summary>
    /// Shows a reward at once: all of it in the popup, and then each new skin and pendant on its own page. What is nothing but such a look
    /// needs no popup.
    /// </summary>
    /// <param name="next">Follows in any case.</param>
    /// <returns>The popup, for further words.</returns>
    public static CommonRewardPopupUI? Show(ItemInfo[] items, VoidCallback? next)
    {
        Queue<ItemInfo> looks = new(items.Where(static item => IsNew(item) && TypeOf(item) is DropItemType.Skin or DropItemType.HangWidget));
        CommonRewardPopupUI? popup = looks.Count == items.Length ? null : ShowPopup(items, Next);
        if (popup == null) Next();
        return popup;

        void Next()
        {
            if (!looks.TryDequeue(out ItemInfo? look)) next.Raise();
            else if (TypeOf(look) == DropItemType.Skin) GainNewRoleUI.Present(look, Next, isAll: false);
            else if (CommonHangWidgetPopupUI.Show(null, auto: true, Next) is { } pendant) pendant.AddItem(look);
            else Next();
        }
    }

    /// <summary>Shows all of it in the popup alone, or on the page for many.</summary>
    internal static CommonRewardPopupUI? ShowPopup(ItemInfo[] items, VoidCallback? next)
    {
        CommonRewardPopupUI? popup = items.Length < c_Many ? CommonRewardPopupUI.Show(null, next) : MultiCommonRewardPopupUI.Show(null, next);
        foreach (ItemInfo item in items) popup?.AddDropItem(item);
        return popup;
    }

    /// <summary>For what shows, or counts, something that the player has just got: asks for all that they own, and calls whatever comes of that.</summary>
    public static void AfterRefresh(VoidCallback call)
    {
        LocalPlayerDatabase.RefreshAssetsInfo();
        OutsideMatch(call);
    }

    /// <summary>
    /// Calls once there are screens and all requests are over. It outlives its scene: a running match is not covered, and who went into one, or had
    /// to log in again, hears of it at home. Another player doesn't.
    /// </summary>
    public static void OutsideMatch(VoidCallback call)
    {
        if (GameHttpManager.Inst is { } servers) servers.StartRoutine(Wait());

        IEnumerator Wait()
        {
            bool away = false;
            uint player = LocalDataCenter.MyRoleID;
            do
            {
                away |= InGameScene.Inst is { IsGameOver: false };
                yield return null;
            }
            while (UILobby.Current == null || Scenes.Active.Name == IntroUI.SceneName || !servers.IsIdle
                || InGameScene.Inst is { } match && (away || !match.IsGameOver));
            if (LocalDataCenter.MyRoleID == player) call.Raise();
        }
    }

    /// <summary>One that the player had already was changed into something else.</summary>
    static bool IsNew(ItemInfo item) => item is { itemCount: <= 1, exchangeItemID: 0 };

    static DropItemType? TypeOf(ItemInfo item) => LocalResources.DropItemTable.Find(item.itemID)?.Type;
}
