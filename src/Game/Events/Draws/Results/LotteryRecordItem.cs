/*
 * Fills one row of a winners' list: who won, what, and how long ago. SetInfo writes the winner,
 * switches between the plain and the super look, then writes the prize's name and icon; parts that
 * the template lacks are skipped. The win time is kept in m_Time, from which ShowAge writes the
 * age and books its own next run while the row is active.
 */
using GameMessages;

namespace Game;

/// <summary>Who won what, and when. A template has those of its parts that it needs.</summary>
public class LotteryRecordItem : UIMaskItem
{
    const int MiniteSecs = 60, HourSecs = 3600, DaySecs = 86400;

    public Text? m_AccountNameText, m_YouText, m_RewardText, m_TimeText, m_SurperRewardNum, m_SuperRewardText;
    public SceneObject? m_TimeObject;
    public Image? m_RewardIcon;
    public PlayerSpaceButton? m_SpaceButton;

    /// <summary>The kinds of super prizes: each has an item, a colour, a name and a state of the image.</summary>
    public int[] m_SurperRewardIDs = [];
    public Color[] m_SuperRewardColors = [];
    public string[] m_SuperRewardNames = [];
    public UIStateImage? m_SurperRewardImage;

    int m_Time;

    public virtual void SetInfo(WheelRewardInfo info) => SetInfo(info.roleID, info.roleName, info.itemID, info.itemCount, info.time, info.isSuperReward);

    public virtual void SetInfo(uint id, string name, int itemID, int itemCount, int time, bool surperReward)
    {
        ShowWinner(id, name, time);
        // The position in m_SurperRewardIDs is the kind. An ordinary win, or an item not listed
        // there, gives -1 and so the plain look.
        ShowSuper(surperReward ? Array.IndexOf(m_SurperRewardIDs, itemID) : -1, itemCount);
        DropItem? item = LocalResources.DropItemTable.Find(itemID);
        if (item == null) Debugger.LogError($"找不到该物品:{itemID}");
        // A count of 1 or less shows the bare name, a count of 5 adds the formatted amount in
        // brackets, and an unknown item leaves the text empty.
        m_RewardText?.Value = item == null || itemCount <= 1 ? item?.Name ?? "" : $"{item.Name} ({StringUtility.FormatAmount(itemCount)})";
        m_RewardIcon?.Sprite = item == null ? null : SpriteSource.Inst.FindSprite(item.Icon);
    }

    /// <summary>All of the row but the prize.</summary>
    protected void ShowWinner(uint id, string? name, int time)
    {
        bool isMine = id == LocalDataCenter.MyRoleID;
        m_SpaceButton?.SetPlayerID(id, -1, null);
        m_AccountNameText?.Value = name ?? "";
        m_AccountNameText?.Owner.SetActive(!isMine);
        m_YouText?.Owner.SetActive(isMine);
        m_Time = time;
        ShowAge();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // ShowAge books no next run for an inactive row, so a row filled while hidden starts its
        // timer here. Zero means that no winner was set yet.
        if (m_Time != 0) ShowAge();
    }

    /// <summary>Rows are used again, so a prize of no known kind must look plain.</summary>
    void ShowSuper(int kind, int count)
    {
        bool isSuper = kind >= 0;
        m_RewardText?.Owner.SetActive(!isSuper);
        m_TimeObject?.SetActive(!isSuper);
        m_SurperRewardImage?.Owner.SetActive(isSuper);
        m_SuperRewardText?.Owner.SetActive(isSuper);
        m_SurperRewardNum?.Value = isSuper ? $"({StringUtility.FormatAmount(count)})" : "";
        if (!isSuper) return;
        m_SurperRewardImage?.State = kind;
        if (kind < m_SuperRewardColors.Length) m_SuperRewardText?.Color = m_SuperRewardColors[kind];
        if (kind < m_SuperRewardNames.Length) m_SuperRewardText?.Value = m_SuperRewardNames[kind];
    }

    void ShowAge()
    {
        if (m_TimeText == null) return;
        // A win time ahead of this clock counts as age 0.
        int age = Math.Max(0, UtcTimeStamp.Now - m_Time);
        m_TimeText.Value = UITimeText.GetFormatTimeShort(age, true);
        // The wait grows with the age: 59 seconds old runs again after 1 second, 60 and 86400
        // after 60, and 86401 after 3600.
        if (Owner.Active) this.RenewScope().After(age < MiniteSecs ? 1 : age <= DaySecs ? MiniteSecs : HourSecs, ShowAge);
    }
}
