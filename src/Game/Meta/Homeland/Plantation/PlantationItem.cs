/*
 * Keeps one plot's record, draws it and asks for a new one when the current stage runs out.
 * SetInfo ties the plot to an index; later records arrive through OnItemHomePlantInfoChanged in
 * ShowDataView, which draws them and calls UpdateItemUI. That sets a timer for the time left, and
 * its end calls UpdateView, whose answer starts the next round until the plant is mature. The plot
 * listens while it is shown.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;
using static GameMessages.HomelandPlantedItemState;

namespace Game;

/// <summary>A plot. It shows how far its plant has grown, and asks the servers again when the next stage is due.</summary>
public partial class PlantationItem : Component
{
    const string c_HintShown = "HomelandPlantationItem";
    const float c_HintSeconds = 60, c_HarvestSeconds = 1;
    const int c_MostRetries = 3;

    /// <summary>Wild ground, bare soil, and what goes with each of the three stages.</summary>
    public UIStateItem m_State;
    public Image m_Tree, m_HarvestEffIcon;
    public Text m_HarvestEffText;
    public Animator m_Growth;
    public AudioItem? m_HarvestSound;
    public SceneObject m_GuideTips, m_HarvestEff, m_EliminateEff, m_QuickPlantSelectEff;

    /// <summary>How often in a row the next stage was due already in an answer.</summary>
    int m_TimerFault;

    /// <summary>
    /// The index of -1 keeps a plot that has not been set up from taking a record meant for plot 0
    /// or later.
    /// </summary>
    public HomelandPlantedItemInfo DataInfo { get; private set; } = new() { index = -1 };
    public HomelandPlantedItemState State => (HomelandPlantedItemState)DataInfo.state;
    /// <summary>What a harvest brings now.</summary>
    public ItemInfo Fruit => new() { itemID = LocalResources.HomelandPlantationTable.Get(DataInfo.itemID).Fruit, itemCount = DataInfo.harvest };

    public bool IsPlanted => State is Initial or Metaphase or Mature;

    public void SetInfo(HomelandPlantedItemInfo info)
    {
        // Must come first: ShowDataView drops a record whose index differs from the one held,
        // which would be each first record.
        DataInfo = info;
        ShowDataView(info, false);
    }

    /// <summary>Every plot hears of each record, and takes its own.</summary>
    public void ShowDataView(HomelandPlantedItemInfo info, bool amination)
    {
        if (info.index != DataInfo.index) return;
        // Compared before m_State is overwritten below, since it still holds the stage drawn last.
        // A higher number counts as growth, so a fall to an emptied plot plays nothing.
        bool grew = amination && m_State.State < info.state;
        DataInfo = info;
        m_State.State = info.state;
        m_Tree.Owner.SetActive(IsPlanted);
        if (IsPlanted && LocalResources.HomelandPlantationTable.Find(info.itemID) is { } plant)
            m_Tree.Sprite = SpriteSource.Inst.FindSprite(State == Initial ? plant.InitialIcon : State == Metaphase ? plant.MetaphaseIcon : plant.MatureIcon);
        if (grew) m_Growth.Play("Grow");
        // A single changed plot can move the harvest button or the sign. When the whole page is
        // filled, amination is false and the page does this itself once at the end.
        if (amination) PlantationMainUI.Inst?.UpdateUIPosition();
        OnEliminateSelect();
        TryShowGuideTips();
        UpdateItemUI();
    }

    public void UpdateItemUI()
    {
        // Renewed before the state is checked, so that the timer of an earlier record does not
        // live on when the plot is now mature or empty.
        UIScope timer = this.RenewScope();
        if (State is not (Initial or Metaphase)) return;
        if (DataInfo.timeLeft > 0)
        {
            m_TimerFault = 0;
            timer.At(UtcTimeStamp.Now + DataInfo.timeLeft, UpdateView);
        }
        else if (m_TimerFault >= c_MostRetries) Debugger.LogError("种植园服务器返回下次成熟时间比现在时间还小？");
        else
        {
            // An answer without time left is asked about again at once. Three such rounds in a row
            // are allowed; the fourth logs an error and stops, which keeps the plot from asking
            // without end. A record with time left sets the count back to 0.
            m_TimerFault++;
            UpdateView();
        }
    }

    public void UpdateView() => ReqHomePlantItemInfo(DataInfo.index);

    public void OnEliminateSelect() => m_EliminateEff.SetActive(IsPlanted && PlantationMainUI.m_EliminateSelect);

    public void TryShowGuideTips()
    {
        if (State != Initial || GetPrefValueInt(c_HintShown) >= 1) return;
        // The stored number makes the hint appear for one seedling and not again, even if it is
        // hidden before its time is up.
        SetPrefValue(c_HintShown, 1);
        m_GuideTips.SetActive(true);
        this.WhileShown().After(c_HintSeconds, HideGuideTips);
    }

    public void HideGuideTips() => m_GuideTips.SetActive(false);

    public void ShowHarvestEff()
    {
        DropItem fruit = LocalResources.DropItemTable.Get(Fruit.itemID);
        m_HarvestEffIcon.Sprite = SpriteSource.Inst.FindSprite(fruit.Icon);
        m_HarvestEffText.Value = fruit.Name + StringUtility.FormatAmountX(DataInfo.harvest);
        m_HarvestEff.SetActive(true);
        SoundManager.PlayOnce(m_HarvestSound);
        // Asked for after the icon and amount have been taken from DataInfo, because the answer
        // replaces that record.
        UpdateView();
        this.WhileShown().After(c_HarvestSeconds, ShowHarvestEffEnd);
    }

    public void ShowHarvestEffEnd() => m_HarvestEff.SetActive(false);

    protected override void OnEnabled()
    {
        this.WhileShown().Listen<HomelandPlantedItemInfo, bool>(ref OnItemHomePlantInfoChanged, ShowDataView);
        this.WhileShown().Listen(ref PlantationMainUI.OnEliminateSelectChanged, OnEliminateSelect);
        UpdateItemUI();
    }

    protected override void OnDisabled()
    {
        // The delays that hide the hint and the effect run while the plot is shown. Without this,
        // either could still be there when the plot is shown again.
        HideGuideTips();
        ShowHarvestEffEnd();
    }
}
