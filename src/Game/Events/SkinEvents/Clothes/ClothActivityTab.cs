/*
 * Holds what the tabs of the cloth event share. It names OnClothActivityChanged as their event of
 * change, and its helpers pass on awards, check the time, set the hub's effect and draw a bundle.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

public enum ClothAwardButtonState { CanGet, CanNotGet, Got, None }

public abstract class ClothActivityTab : RecordTab
{
    public SceneObject m_AwardContent;
    public ClothAwardItem m_ClothAwardItem;

    protected override ref VoidCallback? Changed => ref OnClothActivityChanged;

    /// <summary>Hands out what the servers have given.</summary>
    protected static ItemInfo[]? Given(ItemInfo[]? items)
    {
        // Asks for the record anew, since a grant changes it; the items go back unchanged, null
        // included.
        RefreshClothActivity();
        return items;
    }

    protected static bool StillRuns(ActivityTime? time)
    {
        if (!IsDuringActivity(time)) UILobby.Current?.ShowTips(Localization.ActivityTooLate);
        return IsDuringActivity(time);
    }

    protected void ShowEffect(ClothActivityFX effect) => Owner.GetAbove<ClothActivityUpUI>()?.m_FXState.State = effect;

    protected void ShowBundle(ClothActivityInfo? row, ActivityTime? time)
    {
        // A missing row counts as one without awards, which empties the content.
        m_AwardContent.Fill(m_ClothAwardItem, SkinItems.Zip(row?.Awards ?? [], row?.Counts ?? []), static (item, award) =>
            item.SetInfo(award, ClothAwardButtonState.None));
        Facts.Show(row?.RuleDesc ?? 0, time);
    }
}
