/*
 * Fills one tab of the skin event from the shared SkinActivity record and the activity table.
 * RefreshUI asks Find for the row and time window that belong to m_ActivityEnum, shows the rule
 * text through Facts, and goes on to SetData only if there is a row. SetData fills whichever
 * optional parts are set on this tab, so one class serves tabs with quite different contents.
 * Opening the gift tab also changes state outside it, since it marks the gift as seen and raises
 * the red point event.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A tab of the skin event. Its kind says which row of the table it shows, and which of the record's windows.</summary>
public class SkinActivityPage : RecordTab
{
    public SkinActivityEnum m_ActivityEnum;
    public LuckyToyGiftPage? m_LuckyToyGiftPage;
    public TheServerLuckyToyRestoreProgress? m_TheServerLuckyToyRestoreProgress;

    /// <summary>Takes the skins of the row's family, or their pieces.</summary>
    public SceneObject? m_Family;
    public DropItemUI? m_FamilyTile;

    /// <summary>Wears the last skin of the row's family.</summary>
    public Hero? m_FamilyHero;

    protected override ref VoidCallback? Changed => ref OnSkinActivityChanged;

    public void OnOpenLuckyToy() => JumpModuleManager.Inst?.JumpModule(OpenModuleType.LuckyToy, subModule: 1);

    public override void RefreshUI()
    {
        (SkinActivityInfo? row, ActivityTime? time) = SkinActivity is { } record ? Find(record) : default;
        Facts.Show(row?.RuleDesc ?? 0, row == null ? null : time);
        if (row != null) SetData(SkinActivity!, row);
    }

    protected virtual void SetData(HttpResponseSkinActivity record, SkinActivityInfo row)
    {
        if (m_LuckyToyGiftPage != null)
        {
            // The same choice as in Find. The state must come from the frame whose gift id gave
            // the row, or it would be shown against another gift's awards.
            m_LuckyToyGiftPage.SetData(HasDownGift(record) ? record.downFrameInfo.luckyToyGiftState
                : record.upFrameInfo.luckyToyGiftState, row.Awards, row.Counts);
            // Set before the event is raised, because RedPointUpFrameLuckyToyGift reads this flag
            // when ShowTabs is called in answer.
            m_SkinActivityLuckyToyGiftOpend = true;
            ReportClickEvent("38");
            SkinActivityUI.OnRedPointChanged.Raise();
        }
        if (record.upFrameInfo is { } up)
            m_TheServerLuckyToyRestoreProgress?.SetData(up.MyExpendLuckyToy, up.TheServerExpendLuckyToy, up.TheServerLuckyToyRestoreAwardStates ?? [],
                row.Conditions, row.Awards, row.Counts);
        List<int> family = SkinItems.OfFamily(row.ResidenceId);
        // An empty family doesn't match the pattern, so the hero keeps what it wears.
        if (family is [.., int last]) m_FamilyHero?.Wear(LocalResources.SkinTable.Get(last).HeadSpritePath);
        if (m_FamilyTile != null)
            m_Family?.Fill(m_FamilyTile, family, (tile, skin) =>
            {
                bool doubled = m_ActivityEnum == SkinActivityEnum.DoublePiece;
                tile.SetInfo(doubled ? SkinItems.Piece(skin) : SkinItems.ForGood(skin), doubled ? 2 : 1);
            });
    }

    static bool HasDownGift(HttpResponseSkinActivity record) => record.downFrameInfo is { luckyToyGiftActivityId: not 0 };
    static SkinActivityInfo? Row(uint? id) => LocalResources.SkinActivityTable.Find((int)(id ?? 0));

    protected (SkinActivityInfo? Row, ActivityTime? Time) Find(HttpResponseSkinActivity record)
    {
        (UpFrameInfo? up, DownFrameInfo? down) = (record.upFrameInfo, record.downFrameInfo);
        // Kinds read from the up frame return no time, those read from the down frame return the
        // record's window for them. LuckyToyActivity has one id for both phases, so a non-zero
        // activityId of the down frame decides whether its window counts. DoublePiece is matched
        // by kind and residence instead of by an id; without a down frame the residence is null
        // and no row matches.
        return m_ActivityEnum switch
        {
            SkinActivityEnum.CollectActivity => (Row(up?.collectActivityId), null),
            SkinActivityEnum.LuckyToyRestoreActivity => (Row(up?.luckyToyRestoreActivityId), null),
            SkinActivityEnum.PieceRestoreActivity => (Row(down?.pieceRestoreActivityId), record.pieceRestoreTime),
            SkinActivityEnum.LuckyToyActivity => (Row(record.luckyToyActivityId), down is { activityId: not 0 } ? record.luckyToyTime : null),
            SkinActivityEnum.LuckyToyGift => HasDownGift(record) ? (Row(down?.luckyToyGiftActivityId), record.luckyToyGiftTime)
                : (Row(up?.luckyToyGiftActivityId), null),
            SkinActivityEnum.TheServerLuckyToyRestoreActivity => (Row(up?.TheServerLuckyToyRestoreActivityId), null),
            SkinActivityEnum.DoublePiece =>
                (LocalResources.SkinActivityTable.Find(row => row.Type == (int)m_ActivityEnum && row.ResidenceId == down?.residenceID), record.doublePieceTime),
            SkinActivityEnum.DecorationOFF when up != null => (LocalResources.GetSkinActivityInfo((int)m_ActivityEnum), null),
            _ => (null, null),
        };
    }
}
