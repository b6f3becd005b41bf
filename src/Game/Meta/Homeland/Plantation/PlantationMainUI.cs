/*
 * Runs the plantation page: it lays out the plots and the sculpture from the loaded record and
 * keeps modes, selection and floating buttons in step. OnEnterUI listens for
 * OnHomePlantInfoChanged before it asks for the record, and RefreshDateView then rebuilds what is
 * shown. The modes and the selected plot are static, because plots, sculpture and store read them
 * too. Changes of mode, selection or data lead to UpdateUIPosition, which decides whether the
 * harvest button and the sign are visible.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;
using static GameMessages.HomelandPlantedItemState;

namespace Game;

/// <summary>
/// ShowData uses the numbers as tab indexes, so their order has to match the tabs: Planted is 0,
/// Sculpture is 1.
/// </summary>
public enum PlantationContrlState { Planted, Sculpture }

/// <summary>The plantation: plots in a diamond, a sculpture beside them, and modes to arrange and to remove what stands there.</summary>
[PerLogin]
public partial class PlantationMainUI : UIEventListener, IExample
{
    /// <summary>The sign on the next plot: it offers to open it, or that is being done.</summary>
    public enum Sign { Offer, Opening }

    static readonly Vector2 s_HarvestOffset = new(0, 110), s_PickerOffset = new(-200, 200);

    /// <summary>
    /// Raised by EliminateStateChange without an argument; the plots read m_EliminateSelect
    /// themselves to show or hide their removal effect.
    /// </summary>
    public static VoidCallback? OnEliminateSelectChanged;

    /// <summary>The modes in which a press removes a plant, and in which things are selected and moved.</summary>
    public static bool m_EliminateSelect, m_ContrlModel;
    /// <summary>
    /// Null also while the sculpture is selected, which m_State tells apart. Read it through
    /// IfAlive, since the plot may be gone by then.
    /// </summary>
    public static PlantationItem? m_SelectItem;

    /// <summary>Where the first plot lies, and how far the next is.</summary>
    public Vector2 m_InitPostion, m_GridItem = new(160, 85);
    public SceneObject m_Plots, m_Tools, m_HarvestButton, m_ClearButton, m_SulptureClearButton, m_EliminateMark, m_QuickPlant, m_Seeds;
    public UIState<Sign> m_Extension;
    public Image m_MovingPlant, m_ChangeHomelandButtonBG;
    public SulptureUI m_SulptureUI;
    public PlantationItemTips m_Tips;
    public PlantationItemDetailsUI m_TipPanel;
    public PlantationItem m_PlantationItem;
    public QuickPlantButton m_Seed;
    public PlantationContrlPanel m_PlantationContrlPanel;
    public HomeLandShopDetailUI m_HomeLandShopDetailUI;

    /// <summary>What was selected last.</summary>
    [NonSerialized] public PlantationContrlState m_State;

    /// <summary>
    /// A plot's position here is its index, on which InitPlantation and ShowHarvestEff rely.
    /// </summary>
    List<PlantationItem> m_ItemDic = [];

    public static PlantationMainUI? Inst { get => field.IfAlive(); private set; }

    public IReadOnlyList<PlantationItem> Plots => m_ItemDic;

    public override void OnEnterUI(int param)
    {
        m_Harvesting = false;
        OnChangeContrlMode(false);
        Opening.Listen(ref OnHomePlantInfoChanged, RefreshDateView);
        ReqHomePlantInfo(0);
        // The press that led here may be a double click, which would lead straight back.
        m_ChangeHomelandButtonBG.Touchable = false;
        Opening.After(.5f, SetHomeListener);
    }

    /// <summary>
    /// Ends removing as well as arranging, since the static modes would otherwise outlast the page.
    /// </summary>
    public override void OnExitUI() => OnChangeContrlMode(false);

    public void SetHomeListener() => m_ChangeHomelandButtonBG.Touchable = true;

    public void RefreshDateView()
    {
        if (HomePlantInfo is not { } info) return;
        m_Harvesting = false;
        // The plots come before the store, because InitPlantationContrlPanel ends in
        // UpdateUIPosition, which searches the new plots.
        InitPlantation(info);
        InitSculpture(info);
        InitPlantationContrlPanel();
        ShowSeeds();
    }

    public void InitPlantationContrlPanel()
    {
        m_Tools.SetActive(!m_ContrlModel);
        // Activated before SetInfo, because the store draws nothing while it is hidden.
        m_PlantationContrlPanel.Owner.SetActive(m_ContrlModel);
        m_PlantationContrlPanel.SetInfo(HomePlantInfo?.plantedItems, HomePlantInfo?.sculptureItems);
        UpdateUIPosition();
    }

    /// <summary>Puts the harvest button over the first ripe plot, and the marker on the plot that is opened next.</summary>
    public void UpdateUIPosition()
    {
        // A mature plant anywhere goes before a half-grown one: with Metaphase on plot 0 and
        // Mature on plot 2, the button stands over plot 2. Likewise a plot that can be opened goes
        // before one not obtained.
        PlantationItem? ripe = First(Mature) ?? First(Metaphase), next = First(NotOpen) ?? First(NotObtained);
        m_HarvestButton.SetActive(ripe != null && !m_ContrlModel && !m_EliminateSelect && !m_Harvesting && !m_QuickPlant.ActiveSelf);
        if (ripe != null) m_HarvestButton.AnchoredPosition = ripe.Owner.AnchoredPosition + s_HarvestOffset;
        m_Extension.m_Widget.Owner.SetActive(next != null && !m_QuickPlant.ActiveSelf);
        if (next != null) m_Extension.m_Widget.Owner.AnchoredPosition = next.Owner.AnchoredPosition;

        PlantationItem? First(HomelandPlantedItemState state) => m_ItemDic.Find(plot => plot.State == state);
    }

    public void OnChangeContrlMode(bool state)
    {
        // Set first, as OnClick and InitPlantationContrlPanel below both read it.
        m_ContrlModel = state;
        if (!state) NewPlayerGuideManager.Finish(GuideType.Homeland2_ClosePlant);
        OnClick();
        m_TipPanel.Owner.SetActive(false);
        InitPlantationContrlPanel();
    }

    public void OnEliminateClick()
    {
        Deselect();
        EliminateStateChange(!m_EliminateSelect);
    }

    public void EliminateStateChange(bool state)
    {
        m_EliminateSelect = state;
        m_EliminateMark.SetActive(state);
        // Raised once the flag is set, because the listeners read the flag.
        OnEliminateSelectChanged.Raise();
        UpdateUIPosition();
    }

    /// <summary>A press beside everything.</summary>
    public void OnClick()
    {
        Deselect();
        if (m_ContrlModel) m_TipPanel.ChangeArrowState(false);
        EliminateStateChange(false);
    }

    /// <summary>While arranging: shows what stands on a plot, or without one the sculpture, and offers to remove it.</summary>
    public void Select(PlantationItem? plot)
    {
        // Clears the former selection first: it hides both clear buttons and the old mark, so that
        // what is shown below belongs to the new choice alone.
        Deselect();
        m_SelectItem = plot;
        m_State = plot == null ? PlantationContrlState.Sculpture : PlantationContrlState.Planted;
        m_TipPanel.Owner.SetActive(true);
        m_TipPanel.SetInfo(plot?.DataInfo, plot == null ? m_SulptureUI.DataInfo : null);
        m_TipPanel.ChangeArrowState(true);
        m_SulptureClearButton.SetActive(plot == null);
        m_ClearButton.SetActive(plot != null);
        if (plot == null) return;
        plot.m_QuickPlantSelectEff.SetActive(true);
        m_ClearButton.AnchoredPosition = plot.Owner.AnchoredPosition;
    }

    public void ShowQuickPlant(PlantationItem plot)
    {
        Deselect();
        m_SelectItem = plot;
        plot.m_QuickPlantSelectEff.SetActive(true);
        m_QuickPlant.SetActive(true);
        m_QuickPlant.AnchoredPosition = plot.Owner.AnchoredPosition + s_PickerOffset;
        ShowSeeds();
        // Called again after Deselect has done so, because the picker is open now and hides the
        // harvest button and the sign.
        UpdateUIPosition();
    }

    public void Deselect()
    {
        // The static reference can outlive the plot it points to, so the mark is removed only from
        // a living one.
        m_SelectItem.IfAlive()?.m_QuickPlantSelectEff.SetActive(false);
        m_SelectItem = null;
        foreach (SceneObject control in (SceneObject[])[m_ClearButton, m_SulptureClearButton, m_QuickPlant, m_Tips.Owner]) control.SetActive(false);
        m_SulptureUI.HideTips();
        UpdateUIPosition();
    }

    public void OnShopClicked() => JumpModuleManager.Inst?.JumpModule(OpenModuleType.HomelandShop, null,
        static () => UILobby.Current?.CurrentPopup()?.Owner.Get<HomeLandShopMainUI>()?.Init(FurnitureShopType.Plantation, null));

    public void OnGoToHomeLand()
    {
        UILobby.Current?.GoHome(true);
        LaunchHome();
    }

    public static void LaunchHome() => HomelandUI.Start(HomeLandJump.DEFAULT, 0);

    /// <summary>Leaves the mode or the choice of seeds, and without one the page.</summary>
    public void OnGoback()
    {
        if (m_ContrlModel || m_EliminateSelect || m_QuickPlant.ActiveSelf)
        {
            // One call leaves whichever of the three is active: it runs OnClick, which closes the
            // picker through Deselect and ends removing.
            OnChangeContrlMode(false);
            return;
        }
        UILobby.Current?.GoHome(true);
        LobbyRightTopUI.Inst?.ShowSwitch(false);
    }

    protected override void OnEnabled() => Inst = this;

    IEnumerable<ExampleState> IExample.States =>
    [
        new("sowing", () => m_ItemDic.Find(static plot => plot.State == Empty)?.OnQuickPlant()),
        new("tip", () => m_ItemDic[1].ShowTips()),
        new("removing", OnEliminateClick),
        new("arranging", () =>
        {
            OnChangeContrlMode(true);
            Select(m_ItemDic[1]);
        }),
    ];

    /// <summary>The picker may wait behind the shop, where seeds are bought.</summary>
    void ShowSeeds() => m_Seeds.Fill(m_Seed, LocalResources.HomelandPlantationTable.Where(static plant => HomelandManager.IsFurnitureOpen(plant.Id)),
        static (button, plant) => button.SetInfo(plant.Id));

    void InitPlantation(HomelandPlantationInfo info)
    {
        const int MostAlongASide = 8;
        // Each side is held between 0 and 8, so there are at most 64 plots, and a negative size
        // gives none. With no columns the loop below does not run, so nothing is divided by zero.
        int rows = Math.Clamp(info.specificationsW, 0, MostAlongASide), columns = Math.Clamp(info.specificationsH, 0, MostAlongASide);
        m_Extension.State = Sign.Offer;
        m_ItemDic = m_Plots.Fill(m_PlantationItem, rows * columns);
        foreach ((int index, PlantationItem plot) in m_ItemDic.Index())
        {
            (int i, int j) = Math.DivRem(index, columns);
            // Rows run down to the right, columns down to the left. With three columns, plot 1 is
            // row 0, column 1 and lies at (-160, -85) from the first with the default spacing;
            // plot 3 lies at (160, -85) and plot 4 at (0, -170), below the first.
            plot.Owner.AnchoredPosition = m_InitPostion + new Vector2(i - j, -(i + j)) * m_GridItem;
            // A plot without a record is given its own index and counts as not obtained, so that
            // it still recognises a later record meant for it.
            plot.SetInfo(info.items.At(index) ?? new() { index = index, state = (int)NotObtained });
        }
    }

    void InitSculpture(HomelandPlantationInfo info)
    {
        // A record with item 0 counts as no sculpture, just as a missing one does.
        bool stands = info.sculputureInfo is { itemID: not 0 };
        m_SulptureUI.Owner.SetActive(stands);
        if (stands) m_SulptureUI.SetInfo(info.sculputureInfo);
    }
}
