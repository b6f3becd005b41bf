using System.Collections;
using GameMessages;

namespace Game;

/// <summary>
/// What a show, such as a chest or a capsule machine, has still to present. Who closes its screen sees the rest at once, who is led away from it is
/// told of it in a line, and what is to follow happens once. Made by <see cref="UIScope.Present"/>.
/// </summary>
public sealed class Presentation
{
    /// <summary>So many prizes get the page for many rewards.</summary>
    const int c_Many = 10;

    /// <summary>So many find room in a line.</summary>
    const int c_InLine = 5;

    /// <summary>What is to be told at home.</summary>
    [PerLogin] static readonly List<ItemInfo> s_Untold = [];

    /// <summary>What is being shown is for somebody who was led away.</summary>
    [OutlivesLogin] static bool s_IsAway;

    readonly List<ItemInfo> m_Rest;
    readonly VoidCallback m_End;

    internal Presentation(UIScope show, IEnumerable<ItemInfo> items, VoidCallback? next)
    {
        m_Rest = [.. items];
        // Who had left before the answer came has seen nothing of it.
        int stay = show.Ended ? 0 : UILobby.Stay;
        m_End = show.Finally(() =>
        {
            if (UILobby.Stay != stay)
            {
                Tell(m_Rest);
                AllShown();
            }
            if (m_Rest.Count == 0) next.Raise();
            else AfterRefresh(() => Show([.. m_Rest], next));
        });
    }

    /// <summary>For a show that goes on with more.</summary>
    public void Add(IEnumerable<ItemInfo> items) => m_Rest.AddRange(items);

    /// <summary>The show itself has presented it.</summary>
    public void Shown(ItemInfo item) => m_Rest.Remove(item);

    public void AllShown() => m_Rest.Clear();

    /// <summary>The show is over, though its screen stays: it is time for what is left.</summary>
    public void End() => m_End();

    /// <summary>Tells of it in a line as soon as the player is at home. No page opens by itself, and nothing waits for this.</summary>
    public static void Tell(IEnumerable<ItemInfo> items)
    {
        s_Untold.AddRange(items);
        if (s_Untold.Count > 0) GameHttpManager.Inst?.WhileShown().WhenFree(TellAll);

        static void TellAll()
        {
            string[] kinds = [.. s_Untold.Select(static item => CommonRewardPopupUI.AsShown(LocalResources.DropItemTable.Get(item.itemID), item))
                .GroupBy(static item => item.exchangeItemID > 0 ? item.exchangeItemID : item.itemID, static item => Math.Max(item.exchangeItemCount, item.itemCount),
                    static (id, counts) => LocalResources.DropItemTable.Get(id).Name + (counts.Sum() is > 1 and int all ? StringUtility.FormatAmountX(all) : ""))];
            s_Untold.Clear();
            // A second for each line: only so many stand there at once.
            foreach ((int i, string[] line) in kinds.Chunk(c_InLine).Index())
                GameHttpManager.Inst?.After(i, () => UILobby.Current?.ShowTips(StringUtility.Format(Localization.RewardTold, string.Join('、', line))));
        }
    }

    /// <summary>
    /// Shows a reward at once: all of it in the popup, and then each new skin and pendant on its own page. What is nothing but such a look
    /// needs no popup.
    /// </summary>
    /// <param name="next">Follows in any case.</param>
    /// <returns>The popup, for further words.</returns>
    public static CommonRewardPopupUI? Show(ItemInfo[] items, VoidCallback? next)
    {
        Queue<ItemInfo> looks = new(items.Where(static item => IsNew(item) && TypeOf(item) is DropItemType.Skin or DropItemType.HangWidget));
        int stay = UILobby.Stay;
        bool hasPopup = looks.Count < items.Length;
        CommonRewardPopupUI? popup = hasPopup ? ShowPopup(items, Next) : null;
        if (popup == null) Next();
        return popup;

        void Next()
        {
            if (UILobby.Stay != stay)
            {
                // The popup tells of them, too.
                if (!hasPopup) Tell(looks);
                looks.Clear();
            }
            if (!looks.TryDequeue(out ItemInfo? look)) next.Raise();
            else if (TypeOf(look) == DropItemType.Skin) GainNewRoleUI.Present(look, Next, isAll: false);
            else if (CommonHangWidgetPopupUI.Show(null, auto: true, Next) is { } pendant) pendant.AddItem(look);
            else Next();
        }
    }

    /// <summary>Shows all of it in the popup alone, or on the page for many.</summary>
    static CommonRewardPopupUI? ShowPopup(ItemInfo[] items, VoidCallback? next)
    {
        CommonRewardPopupUI? popup = items.Length < c_Many ? CommonRewardPopupUI.Show(null, next) : MultiCommonRewardPopupUI.Show(null, next);
        foreach (ItemInfo item in items) popup?.AddDropItem(item);
        return popup;
    }

    /// <summary>For what shows, or counts, something that the player has just got: asks for all that they own, and calls whatever comes of that.</summary>
    /// <inheritdoc cref="OutsideMatch"/>
    public static void AfterRefresh(VoidCallback call, int? stay = null)
    {
        LocalPlayerDatabase.RefreshAssetsInfo();
        OutsideMatch(call, stay);
    }

    /// <summary>
    /// Calls once there are screens and all requests are over. It outlives its scene: a running match is not covered, and who went into one, or had
    /// to log in again, hears of it at home. Another player doesn't.
    /// </summary>
    /// <param name="call">What it opens for who was led away meanwhile is closed at once, and told of in a line.</param>
    /// <param name="stay">The <see cref="UILobby.Stay"/> in which the player asked for it, if that was earlier.</param>
    public static void OutsideMatch(VoidCallback call, int? stay = null)
    {
        stay ??= s_IsAway ? 0 : UILobby.Stay;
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
            while (UILobby.Current == null || Scenes.Active.Name == IntroUI.SceneName || LoadingGameTips.Inst != null || !servers.IsIdle
                || InGameScene.Inst is { } match && (away || !match.IsGameOver));
            if (LocalDataCenter.MyRoleID != player) yield break;
            s_IsAway = UILobby.Stay != stay && UILobby.Current.InHome;
            call.Raise();
            if (s_IsAway) UILobby.Current.GoHomeAtOnce();
            s_IsAway = false;
        }
    }

    /// <summary>One that the player had already was changed into something else.</summary>
    static bool IsNew(ItemInfo item) => item is { itemCount: <= 1, exchangeItemID: 0 };

    static DropItemType? TypeOf(ItemInfo item) => LocalResources.DropItemTable.Find(item.itemID)?.Type;
}
