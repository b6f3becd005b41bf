/*
 * Keeps one cloth id on show and derives the rest of the page from it, the selected tab and the
 * player's data. SetCloth is the way to change that id: it passes it to the stage and asks for a
 * redraw, which RefreshUI does. Tab changes, the store's type filter and new player data lead to
 * the same redraw while the page is shown. The list of owned clothes calls back into SetCloth
 * through Instance, and the dress and undress buttons here pass their work on to that list.
 */
using GameMessages;
using static Game.ClothManager;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The wardrobe's clothes: one of them worn on a stage, beside what can be summoned, what is owned, and the store.</summary>
public class ClothUI : Component, IExample
{
    /// <summary>
    /// The values are the indices of the tab page, cast both ways, so their order has to match the
    /// order of the tabs there.
    /// </summary>
    public enum Tab { Summon, Mine, Store }

    public enum UseButton { Preview, Summon, Dress, Undress, None }

    /// <summary>The tab that a jump asks for; -1 for none.</summary>
    [PerLogin] public static int m_TryJumpIndex = -1;

    public UITabPage m_UITabPage;
    public ClothStage m_Stage;
    public ClothStars m_Stars;
    public MyClothUI m_MyClothUI;
    public Text m_ClothName, m_Dexterity, m_Skill;
    public SceneObject m_LeftButton, m_RightButton, m_ClothNameGroup, m_ClothDescribe, m_NoClothTip, m_MatLayout;
    public SceneObject m_BuyClothRedPoint, m_MyClothRedPoint, m_StoreRedPoint, m_StoreNewPoint;
    public MaterialItem m_MaterialItem;
    public UIState<UseButton> m_UseButtonState;
    public UIPopup m_PreviewUI;

    /// <summary>0 while the stage is empty.</summary>
    [NonSerialized] public int m_NowShowingClothID;

    public static ClothUI? Instance { get => field.IfAlive(); private set; }

    Tab Selected => (Tab)m_UITabPage.GetSelectedTabIndex();

    /// <param name="clothID">0 empties the stage.</param>
    /// <param name="playAnim">It comes on with its entrance.</param>
    public void SetCloth(int clothID, bool playAnim)
    {
        m_Stage.Show(m_NowShowingClothID = clothID, playAnim);
        MakeDirty();
    }

    public void JumpToPage(int index) => m_UITabPage.SetSelectedTabIndex(index);
    public void MakeDirty() => this.DrawSoon(RefreshUI);

    public void RefreshRedPoint()
    {
        m_BuyClothRedPoint.SetActive(CanSummonNewCloth().Count > 0);
        m_MyClothRedPoint.SetActive(HaveNewCloth());
        m_StoreNewPoint.SetActive(GarderobeNewObtain is { newArrivalsClothGift: 1 });
        m_StoreRedPoint.SetActive(HaveFreeClothStoreGift());
    }

    public void OnLeftButtonClicked() => SetCloth(GetClothPrevStarID(m_NowShowingClothID), false);

    public void OnRightButtonClicked()
    {
        // Only arriving at the last star plays the entrance: from 60301 the next is 60302, which
        // is not 60303, so it just stands there; from 60302 it comes on with its entrance.
        int next = GetClothNextStarID(m_NowShowingClothID);
        SetCloth(next, next == GetClothMaxID(next));
    }

    /// <summary>Whatever star is on show, the one that can be summoned is the next.</summary>
    public void Summon(int clothID) => SummonClothUI.Show(null, WithStar(clothID, GetSummonedClothMaxStar(clothID) + 1))?.onSummonClothCallBack = () =>
    {
        // The popup calls this later, when the page may be gone.
        if (!this.Alive()) return;
        JumpToPage((int)Tab.Mine);
        // The star is looked up again here, so it is the one owned at this moment and not the one
        // from before the summoning. The jump goes first because the list selects the worn cloth
        // when it is freshly enabled, which would otherwise replace this selection.
        m_MyClothUI.OnTemplateClicked(WithStar(clothID, GetSummonedClothMaxStar(clothID)));
    };

    /// <summary>Shows it as it moves in a match.</summary>
    public void ShowClothPreview(int clothID) => UILobby.Show<SkillPreviewUI>(m_PreviewUI.Owner)?.PreviewSkill(0, clothID);

    public void OnSummonClicked() => Summon(m_NowShowingClothID);
    public void OnDressClicked() => m_MyClothUI.OnDressClicked(m_NowShowingClothID);
    public void OnUndressClicked() => m_MyClothUI.OnUndressClicked(m_NowShowingClothID);
    public void OnPreviewClicked() => ShowClothPreview(m_NowShowingClothID);
    public void OnCommonAwardShowClick() => CommonAwardsNoticeUI.Show(null, 0, null);
    public void ShowProbabilityUI() => ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.ClothStoreProbabilityUI, null, null, null);

    public void OnTrialBtnClick()
    {
        if (PlayerInfo is not { } player) return;
        // The trial keeps the looks of the skin that the player wears and only adds the cloth on
        // show.
        SkinRelation relation = UsableLooksOf(player.currentSkin.skinID);
        EnterMainGame.Inst?.StartTrial(player.publicInfo.name, new GameRuntimeSP.TrialInfo { relation = relation, clothID = m_NowShowingClothID });
    }

    protected override void OnEnabled()
    {
        Instance = this;
        UIScope shown = this.WhileShown();
        shown.Listen(ClothStoreUI.m_OnSelectedTypeChange, OnStoreTypeChange);
        shown.Listen(m_UITabPage.OnTabChanged, OnTabChanged);
        shown.Listen(ref OnPlayerInfoChanged, MakeDirty);
        MakeDirty();
    }

    protected override void OnFrame()
    {
        // The request is static and polled, so it can be made before the page exists. Resetting it
        // after the jump keeps the page from being forced back to that tab on each frame.
        if (m_TryJumpIndex < 0) return;
        JumpToPage(m_TryJumpIndex);
        m_TryJumpIndex = -1;
    }

    /// <summary>The store's filter doesn't stay with another cloth than the one on the stage.</summary>
    void OnTabChanged()
    {
        // Ids below START_TYPE_ID are no cloth types, and without a filter the comparison with
        // null is false.
        bool isFiltered = Owner.GetBelow<ClothStoreTypeFilter>(inactiveToo: true)?.SelectedId >= START_TYPE_ID;
        // A selection that is already waiting in TrySelectId goes first and is not overwritten.
        if (Selected == Tab.Store && isFiltered && m_NowShowingClothID != 0 && ClothStoreTypeFilter.TrySelectId < 0)
            ClothStoreTypeFilter.TrySelectId = ClothIDToTypeID(m_NowShowingClothID);
        MakeDirty();
    }

    /// <summary>Shows the star that the packs of a type lead to.</summary>
    void OnStoreTypeChange(int type)
    {
        int first = TypeIDToClothID(type, 1);
        // A type that is already on the stage is left alone, so the star that the player turned to
        // stays. Otherwise the next star to summon is shown: for type 6030 with star 1 owned for
        // good it is 60302, and with star 3 owned WithStar clamps 4 back to 3.
        if (type >= START_TYPE_ID && !isSameClothType(first, m_NowShowingClothID)) SetCloth(WithStar(first, GetSummonedClothMaxStar(first) + 1), true);
    }

    void RefreshUI()
    {
        // An empty stage in the store is filled with the last cloth of the summon list. This sets
        // m_NowShowingClothID at once, so the id has to be read after it.
        if (m_NowShowingClothID == 0 && Selected == Tab.Store && GetSummonClothList() is [.., var newest]) OnStoreTypeChange(newest.ClothTypeID);
        int id = m_NowShowingClothID;
        SkinInfo cloth = LocalResources.SkinTable.Get(id);
        // Compares with the star owned for good, so a cloth that runs out doesn't count. With star
        // 2 owned for good, star 3 is wanted and stars 1 and 2 are not.
        bool wanted = GetSummonedClothMaxStar(id) < cloth.Star;
        m_ClothNameGroup.SetActive(id != 0);
        m_ClothDescribe.SetActive(id != 0);
        m_NoClothTip.SetActive(id == 0);
        // The neighbour's star is clamped, so at the first star the previous id is the shown one
        // itself, and CanTurnTo hides the button; the same goes for the next id at the last star.
        m_LeftButton.SetActive(CanTurnTo(GetClothPrevStarID(id)));
        m_RightButton.SetActive(CanTurnTo(GetClothNextStarID(id)));
        (m_ClothName.Value, m_Dexterity.Value) = (cloth.Name, NumberText.Of(cloth.Dexterity));
        m_Skill.Value = LocalResources.SkillTable.Find(cloth.SkillID)?.DescObtain ?? "";
        m_Stars.Show(cloth.Star);
        // An empty list leaves no material cells, as for a star that is already summoned or on the
        // tab of owned clothes.
        m_MatLayout.Fill(m_MaterialItem, wanted && Selected != Tab.Mine ? MaterialsOf(id) : [], static (cell, need) =>
            cell.SetInfo(need.ItemID, need.Count, null));
        // The first arm that fits wins, so the empty stage comes before the tabs. On the tab of
        // owned clothes a cloth that isn't found in the list passes too: who owns 60303 for good
        // may turn to 60301, which has no entry of its own, and can still put it on. Only an entry
        // with no time left falls through to the preview.
        m_UseButtonState.State = Selected switch
        {
            _ when id == 0 => UseButton.None,
            Tab.Summon when wanted => UseButton.Summon,
            Tab.Mine when FindOwned(id) is not { expiredTimeLeft: 0 } => id == Worn ? UseButton.Undress : UseButton.Dress,
            _ => UseButton.Preview,
        };
        RefreshRedPoint();
    }

    /// <summary>
    /// The summon tab lets the player look at all stars, the tab of owned clothes only at those
    /// that can be worn, and the store at no other.
    /// </summary>
    bool CanTurnTo(int clothID) => m_NowShowingClothID != 0 && clothID != m_NowShowingClothID
        && (Selected == Tab.Summon || Selected == Tab.Mine && IsClothOwned(clothID, containsLowStar: true));

    IEnumerable<ExampleState> IExample.States =>
    [
        new("mine", () =>
        {
            JumpToPage((int)Tab.Mine);
            m_MyClothUI.OnTemplateClicked(Owned[0].clothID);
        }),
        new("nothing", () =>
        {
            PlayerInfo!.clothOwned = [];
            JumpToPage((int)Tab.Mine);
        }),
        new("store", () => JumpToPage((int)Tab.Store)),
        new("moving", () => ShowClothPreview(60603)),
    ];
}
