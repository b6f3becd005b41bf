using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The lobby's door to the chests, which tells what they wait for; and the questions that others have about them.</summary>
public class TreasureBox : Component
{
    /// <summary>The first slot that a player has to unlock.</summary>
    const int c_GuidedSlot = 2;

    const float c_StatusInterval = .1f, c_FlightSeconds = 2;

    public SceneObject m_ClickToUnlock, m_CanOpen, m_RemainingTime;

    /// <summary>One can be opened, also while another's time is told.</summary>
    public SceneObject m_RedPoint;
    public Text m_Time;
    public BoxSprite m_Box;
    public Animator m_BoxFly;
    public BoxPositionUnlockGuide m_Guide;

    [NonSerialized] public VoidCallback? OnBoxFlyEffEnd;

    public static TreasureBox? Inst { get => field.IfAlive(); private set; }

    int m_ShownSeconds = -1;

    public static bool CanShowAd => AdSDKManager.Inst.AdEnabled && BoxListInfo?.adCntTdy > 0;

    static BoxItemInfo[] Chests => BoxListInfo?.boxList ?? [];

    public static bool HaveBoxCanOpen() => Array.Exists(Chests, static chest => chest.CanOpen);

    /// <summary>The seconds that the chest which is being unlocked still needs; 0 for none.</summary>
    public static int HaveBoxUnlocking() => Array.Find(Chests, static chest => chest.Unlocking)?.LeftTime ?? 0;

    public static bool HaveBoxCanBeUnlocked() => HaveBoxUnlocking() == 0 && Array.Exists(Chests, static chest => !chest.isActive);
    public static bool IsBoxHouseEmpty() => Chests.Length == 0;

    /// <summary>A slot that the grade has brought takes the next chest also before the player has opened it.</summary>
    public static bool IsBoxHouseFull() => Chests.Length
        + (BoxListInfo?.lockedBoxPositionList?.Count(static slot => GradeFor(slot) > PlayerInfo?.bestGrade) ?? 0) >= LocalResources.BoxLockTable.Count;

    public static bool IsAnotherUnlocking(int boxPosition) => Array.Exists(Chests, chest => chest.boxPosition != boxPosition && chest.Unlocking);
    public static bool IsLocked(int boxPosition) => BoxListInfo?.lockedBoxPositionList?.Contains(boxPosition) == true;

    /// <summary>The best grade at which a slot can be unlocked. The table counts slots from 1.</summary>
    public static int GradeFor(int boxPosition) => LocalResources.BoxLockTable.FirstOrDefault(row => row.BoxPosition == boxPosition + 1)?.UnlockGrade ?? 0;

    /// <summary>Diamonds that save this wait.</summary>
    public static int PriceOf(BoxInfo kind, BoxItemInfo chest) =>
        kind.PriceOf(chest.isActive ? chest.LeftTime : null, LocalDataCenter.GetRealCostDiamond(kind));

    /// <summary>Points at the third slot from when it can be unlocked until it is.</summary>
    public static void OpenGuide(BoxPositionUnlockGuide guide)
    {
        bool reached = BoxListInfo != null && PlayerInfo?.bestGrade >= GradeFor(c_GuidedSlot);
        if (reached && IsLocked(c_GuidedSlot))
        {
            guide.StartGuide();
            return;
        }
        if (reached) guide.SetGuide();
        guide.EndGuide();
    }

    /// <summary>Opens the chest in a slot; the servers take the diamonds for one that is not ready.</summary>
    public static void Open(int boxPosition, ObjectCallback<ItemInfo[]?> onOpened, VoidCallback? onFailure = null) =>
        GameHttpManager.Inst?.Send(new HttpRequestBoxOpenByPosition { boxPosition = boxPosition }, answer =>
        {
            DeleteBoxListInfo(boxPosition);
            onOpened(answer.itemList);
        }, static () => RefreshCarnivalInfo(), onFailure);

    public void UpdateStatus()
    {
        int seconds = HaveBoxUnlocking();
        bool ready = HaveBoxCanOpen();
        m_RedPoint.SetActive(ready);
        m_CanOpen.SetActive(seconds == 0 && ready);
        m_ClickToUnlock.SetActive(!ready && HaveBoxCanBeUnlocked());
        m_RemainingTime.SetActive(seconds > 0);
        if (seconds <= 0 || seconds == m_ShownSeconds) return;
        m_ShownSeconds = seconds;
        m_Time.Value = UITimeText.GetFormatTime(seconds, "");
    }

    /// <summary>The chest of the last match flies to the door.</summary>
    public void TryBoxFly()
    {
        if (BoxID == 0)
        {
            OnBoxFlyEffEnd.Raise();
            return;
        }
        m_Box.SetBoxId(BoxID);
        BoxID = 0;
        m_Box.Owner.SetActive(true);
        m_BoxFly.Restart();
        this.After(c_FlightSeconds, EndFlight);
    }

    protected override void OnCreated()
    {
        Inst = this;
        if (BoxListInfo == null || BoxID > 0) RefreshBoxInfo();
        new UIScope(this).Listen(ref OnLoginInfoChanged, RefreshBoxInfo);
    }

    protected override void OnEnabled()
    {
        UIScope shown = this.WhileShown();
        shown.Listen(ref OnBoxInfoChanged, Draw);
        shown.Every(c_StatusInterval, c_StatusInterval, UpdateStatus);
        Draw();
    }

    void RefreshBoxInfo() => RefreshBoxList(() => this.IfAlive()?.TryBoxFly());

    void Draw()
    {
        UpdateStatus();
        OpenGuide(m_Guide);
    }

    void EndFlight()
    {
        m_Box.Owner.SetActive(false);
        OnBoxFlyEffEnd.Raise();
    }
}
