/*
 * Runs the evolution page: a list of skins, the points of the chosen one and a snake that previews
 * its looks. Init builds the list and settles which skin to show; UpdateSkinInfo then redraws
 * selection, points, preview and level, and is also what a press on a row calls. All of them read
 * the static m_SkinID, so it has to be set before anything is drawn. While the page is shown,
 * FollowPossessions redraws what changes in the player's data affect.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The wardrobe's evolution: a skin rises level by level, grows longer, and passes points that bring looks.</summary>
[PerLogin]
public partial class EvolutionUI : Component
{
    const int c_SecretPoints = 2;

    /// <summary>Skins that are listed even if the player hasn't got them.</summary>
    static readonly int[] notObtains = [12610, 12611, 12612];
    /// <summary>
    /// One instance stands for both secret points of every skin, so a change to it would show in
    /// all of them.
    /// </summary>
    static readonly SkinEvolutionInfo s_SecretPoint = new() { MinLevel = 990, MaxLevel = 999, CostPieces = 999999, CostCoins = 999999 };

    /// <summary>The skin that is shown.</summary>
    public static int m_SkinID;

    public SlitherPreview m_SlitherPreview;
    public SkinLevelItem m_SkinLevelItemPrefab;
    public ActivePointItem m_ActivePointItemPrefab;
    public SceneObject m_Skins, m_Points;
    public UIScrollRect m_SkinScroll, m_Scrollview;

    /// <summary>Around the snake when a point is activated.</summary>
    public SceneObject m_SnakeEvoltionFx;

    /// <summary>The player has done something here, so the other tabs go on with this skin.</summary>
    [NonSerialized] public bool isOperation;

    /// <summary>How many of the player's skins the list has.</summary>
    int m_KnownSkins;

    /// <summary>
    /// Holds the player's evolving skins first, then those of notObtains that are missing among
    /// them.
    /// </summary>
    List<SkinLevelItem> m_SkinLevelList = [];
    /// <summary>
    /// In the order of the bands, the secret points last; GetTargetItemIndex relies on that order.
    /// </summary>
    List<ActivePointItem> m_ActivePointList = [];
    /// <summary>
    /// Runs on when the skin or its looks change, so the preview's movement goes on from the same
    /// time.
    /// </summary>
    float m_PreviewAnimatingTime;

    /// <summary>
    /// Sets the choice without drawing it, and doesn't ask whether the player owns the skin.
    /// </summary>
    public static void SetShowSkinID(int skinId) => m_SkinID = EvolutionData.SupportEvolution(skinId) ? skinId : SkinItems.FirstSkin;

    public void Init()
    {
        HideLevelUpEffect();
        HideEvolutionFx();
        SetSkins();
        // Kept because the next line overwrites it, with 0 if the requested skin can't evolve.
        int chosenBefore = m_SkinID;
        m_SkinID = CheckRequested(GarderobeUI.m_NowSelectingSkinID);
        // The wish of whoever leads here goes before a point that waits.
        if (m_SkinID == 0 || GarderobeUI.m_ForceJumpToSkin == 0) EvolutionButton.Instance?.ExistActivatablePoint(switchToActivatableSkin: true);
        // Another tab has led to a skin that doesn't evolve.
        if (m_SkinID == 0 && GarderobeUI.m_NowSelectingSkinID > 0 && CanEvolve(chosenBefore)) m_SkinID = chosenBefore;
        int worn = PlayerInfo?.currentSkin?.skinID ?? 0;
        // The list has to be filled by now, since its first row is the choice when the worn skin
        // can't evolve.
        if (m_SkinID == 0) m_SkinID = CanEvolve(worn) ? worn : m_SkinLevelList.FirstOrDefault()?.m_SkinId ?? SkinItems.FirstSkin;
        UpdateSkinInfo(m_SkinID);
        // Leaves two rows in view before the chosen one: row 5 scrolls to 3. A skin that isn't
        // listed gives -3, raised to 0.
        m_SkinScroll.ScrollToItem(Math.Max(m_SkinLevelList.FindIndex(static row => row.m_SkinId == m_SkinID) - 2, 0), tween: false);
        // UpdateSkinInfo has just set it, but opening the page is no act of the player.
        isOperation = false;
    }

    public void UpdateSkinInfo(int skinId)
    {
        (m_SkinID, isOperation) = (skinId, true);
        foreach (SkinLevelItem row in m_SkinLevelList) row.SetSelect(row.m_SkinId == skinId);
        SetSkinEvolutions(skinId);
        UpdateEvolutionPreview(0, isDress: false);
        UpdateSnakeData(grow: false);
    }

    /// <summary>Shows the snake with an item on top of what it wears, and with <paramref name="isDress"/> puts that on for good. 0 is none.</summary>
    public void UpdateEvolutionPreview(int itemID, bool isDress)
    {
        // PutOn writes the item into these looks, and Wear below shows them, whether or not it is
        // also put on for good.
        SkinRelation looks = UsableLooksOf(m_SkinID);
        if (itemID != 0)
        {
            isOperation = true;
            DropItem item = LocalResources.DropItemTable.Get(itemID);
            LayoutBoxState place = PutOn(looks, item);
            // An item of another type leaves the looks as they were and sends no change.
            if (place == LayoutBoxState.None) Debugger.LogError($"错误的物品类型{item.Type}");
            else if (isDress && place == LayoutBoxState.Pendant) ChangePendant(m_SkinID, item.TypeId, static () => RefreshAssetsInfo());
            else if (isDress) ChangeDress(m_SkinID, item.TypeId, place, static () => RefreshAssetsInfo());
        }
        m_SlitherPreview.SetSkinID(m_SkinID, m_PreviewAnimatingTime, 0, 0, 0);
        m_SlitherPreview.Wear(looks);
    }

    public void ShowEvoltionFx()
    {
        m_SnakeEvoltionFx.ShowAnew();
        // Without this, the timer of a point activated less than four seconds ago would end the
        // new effect early.
        this.Cancel(HideEvolutionFx);
        this.WhileShown().After(4, HideEvolutionFx);
        ScrollToLastActivePoint();
    }

    public void HideEvolutionFx() => m_SnakeEvoltionFx.SetActive(false);
    public void ScrollToLastActivePoint() => m_Scrollview.ScrollToItem(GetTargetItemIndex(), tween: true);
    /// <summary>
    /// Two points before the first locked one: 5 gives 3. With none locked, FindIndex gives -1 and
    /// the list goes to its start.
    /// </summary>
    public int GetTargetItemIndex() => Math.Max(m_ActivePointList.FindIndex(static point => point.Locked) - 2, 0);

    public void OnObtainClick()
    {
        isOperation = true;
        // Both the settings and the skin have to point to the first charge; otherwise the way
        // leads to the lucky toy.
        bool firstCharge = Settings is { rechargeStatus: 2 } && WardrobeSkinButtons.ComesWithFirstCharge(LocalResources.SkinTable.Get(m_SkinID));
        JumpModuleManager.Inst?.JumpModule(firstCharge ? OpenModuleType.FirstCharge : OpenModuleType.LuckyToy, subModule: 1,
            item: FindDropItemFromTypeId(m_SkinID, DropItemType.Skin));
    }

    protected override void OnEnabled()
    {
        ChangeBackGround.Inst?.ChangeResidentBackGround((int)BackGroundGroupType.EvolutionUI, noFade: true);
        this.WhileShown().Listen(ref OnPlayerInfoChanged, () => this.DrawSoon(FollowPossessions));
        // Catches up with changes made while the page was hidden and nothing listened.
        this.DrawSoon(FollowPossessions);
    }

    protected override void OnFrame() => m_SlitherPreview.UpdateBody(m_PreviewAnimatingTime += Clock.Delta);

    /// <summary>Whoever was led away to get a skin, or its pieces, finds them here afterwards.</summary>
    void FollowPossessions()
    {
        // SetSkins renews m_KnownSkins, so the list is rebuilt only when the number differs.
        // Levels and pieces are followed below without a rebuild.
        if (EvolvingSkins().Count() != m_KnownSkins)
        {
            SetSkins();
            SetSkinEvolutions(m_SkinID);
            UpdateSnakeData(grow: false);
        }
        // Each row gets its own id, which passes its check, and looks again whether the pieces
        // suffice for a red point.
        foreach (SkinLevelItem row in m_SkinLevelList) row.OnLevelUpper(row.m_SkinId, LevelOf(row.m_SkinId));
        ShowPrice();
    }

    static IEnumerable<int> EvolvingSkins() => (PlayerInfo?.skinsOwned ?? []).Select(static skin => skin.skinID).Where(CanEvolve);

    static bool CanEvolve(int skinID) => EvolutionData.SupportEvolution(skinID) && HasForeverOfSkin(skinID);

    /// <summary>0 for one that the player hasn't got for good.</summary>
    static int LevelOf(int skinID) => HasForeverOfSkin(skinID) ? FindSkinsOwnedItemInfo(skinID)!.level : 0;

    /// <summary>Answers the skin, or says why it can't evolve and answers 0.</summary>
    static int CheckRequested(int skinID)
    {
        if (skinID < 1) return 0;
        if (CanEvolve(skinID)) return skinID;
        // A skin that is owned and supports evolution can only have failed for being held for a
        // limited time.
        UILobby.Current?.ShowTips(!IsSkinOwned(skinID) ? Localization.SkinIsNotOwn
            : EvolutionData.SupportEvolution(skinID) ? Localization.LimitedSkinCanNotEvolve : Localization.SkinCanNotEvolve);
        return 0;
    }

    /// <summary>
    /// Changes looks in place and answers the slot that was filled. An ornament is kept by the
    /// item's Id, the others by TypeId.
    /// </summary>
    static LayoutBoxState PutOn(SkinRelation looks, DropItem item)
    {
        switch (item.Type)
        {
            case DropItemType.Decoration: looks.ornamentID = item.Id; return LayoutBoxState.Ornament;
            case DropItemType.HangWidget: looks.pendantID = item.TypeId; return LayoutBoxState.Pendant;
            case DropItemType.TailPipe: looks.tailPipeID = item.TypeId; return LayoutBoxState.TailPipe;
            case DropItemType.Wings: looks.wingsID = item.TypeId; return LayoutBoxState.Wing;
            case DropItemType.Body: looks.bodyID = item.TypeId; return LayoutBoxState.Body;
            default: return LayoutBoxState.None;
        }
    }

    void SetSkins()
    {
        // Null sorts first, so skins without a permanent store entry lead; among equal priorities
        // the higher id comes first.
        int[] skins = [.. EvolvingSkins().OrderBy(static id => (FindSkinStoreItemInfo(id, StoreData.BuyForeverSec)?.showPriority, -id))];
        // Counted without notObtains, as FollowPossessions counts, or each change of the player's
        // data would rebuild the list.
        m_KnownSkins = skins.Length;
        // Union drops repeats: a skin of notObtains that the player has keeps its sorted place and
        // isn't listed again.
        m_SkinLevelList = m_Skins.Fill(m_SkinLevelItemPrefab, skins.Union(notObtains), (row, id) =>
        {
            row.SetInfo(id, LevelOf(id), UpdateSkinInfo, HasForeverOfSkin(id));
            row.SetSelect(id == m_SkinID);
        });
    }

    void SetSkinEvolutions(int skinId)
    {
        m_Scrollview.StopMovement();
        // Copied into a new array, because the list of bands is shared and must not receive the
        // secret points.
        SkinEvolutionInfo[] points = [.. EvolutionData.GetSkinEvolutionInfos(skinId) ?? [], .. Enumerable.Repeat(s_SecretPoint, c_SecretPoints)];
        m_ActivePointList = m_Points.Fill(m_ActivePointItemPrefab, points.Index(), (row, point) =>
        {
            row.SetInfo(point.Item, UpdateEvolutionPreview, ShowEvoltionFx, point.Index % 2);
            row.ShowConnectLine(point.Index < points.Length - 1);
            row.m_TargetPoint = m_SnakeEvoltionFx.Parent;
        });
        ScrollToLastActivePoint();
    }
}
