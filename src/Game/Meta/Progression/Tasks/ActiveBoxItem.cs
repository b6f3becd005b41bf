/*
 * Shows one chest of a row of points and answers clicks on it. SetInfo keeps the module and task
 * info and draws everything from the receive status; OnClickGet later reads the same info to
 * choose between claiming and a tip.
 */
using GameMessages;

namespace Game;

/// <summary>A chest that opens at so many points. It glows and hops while it can be claimed.</summary>
public class ActiveBoxItem : Component
{
    public BoxSprite m_Box;
    public SceneObject m_BoxFx;
    public Animator m_Animations;
    public Text m_ActiveValue;
    public UITipsDialogController m_TipsController;

    /// <summary>By its place in the row; the last serves for all behind it.</summary>
    public string[] m_Names = [];
    public int[] m_BoxSpirteIDs = [];

    int m_ModuleID;
    TimeLimitedTaskInfo? m_Info;

    int BoxID => ByPlace(m_BoxSpirteIDs);

    public void SetInfo(int moduleID, TimeLimitedTaskInfo info)
    {
        m_ModuleID = moduleID;
        // Must be set before BoxID is read, since ByPlace takes the index from it.
        m_Info = info;
        TaskTypes status = (TaskTypes)info.receiveStatus;
        m_Box.SetBoxId(BoxID);
        if (status == TaskTypes.Received) m_Box.OpenBox();
        m_Box.m_Box.Color = status == TaskTypes.Received ? new Color(1, 1, 1, .55f) : Color.White;
        m_BoxFx.SetActive(status == TaskTypes.CanReceive);
        m_Animations.Play(status == TaskTypes.CanReceive ? "Hop" : "Rest");
        m_ActiveValue.Value = NumberText.Of(info.targetTimes);
        // Awards whose item is not in the table are left out of the tip.
        IEnumerable<string> awards = from award in info.awardItems ?? []
                                     let row = LocalResources.DropItemTable.Find(award.itemID)
                                     where row != null
                                     select $"{row.Name}x{award.itemCount}";
        m_TipsController.SetTips(string.Join('，', awards), ByPlace(m_Names));
    }

    public void OnClickGet()
    {
        // Clicks do nothing before SetInfo or while a request is running, so a claim is not sent
        // twice.
        if (m_Info == null || GameHttpManager.Inst is not { IsIdle: true }) return;
        // Read now, because the row may be filled with other info before the answer comes.
        int boxID = BoxID;
        switch ((TaskTypes)m_Info.receiveStatus)
        {
            case TaskTypes.Received: UILobby.Current?.ShowTips(Localization.Lead); break;
            case TaskTypes.CanReceive: MainTaskUI.Receive(m_ModuleID, m_Info.taskID, items => BoxOpenUI.Show(null, boxID, items, null)); break;
            default: UILobby.Current?.ShowTips(Localization.TipsDailyTaskForActive); break;
        }
    }

    /// <summary>
    /// With three values, index 1 takes the second and index 5 the third. The array needs at least
    /// one value.
    /// </summary>
    T ByPlace<T>(T[] values) => values[Math.Min(m_Info!.index, values.Length - 1)];
}
