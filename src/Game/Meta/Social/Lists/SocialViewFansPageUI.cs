using GameMessages;
using LightUI;

namespace Game;

/// <summary>Who follows the player, the newest first.</summary>
public class SocialViewFansPageUI : SocialViewUI
{
    /// <summary>Leaves the friends out.</summary>
    public Toggle m_Toggle;

    /// <summary>The servers tell of a new fan once, while the list asks again whenever the player comes back from somebody's space.</summary>
    readonly HashSet<uint> m_NewFans = [];

    public override void OnExitUI()
    {
        base.OnExitUI();
        m_NewFans.Clear();
    }

    protected override void OnInit()
    {
        m_UIDataScrollView.KeyOf = static row => row.Get<FansData>("entry").roleID;
        m_UIDataScrollView.Load(
            (start, end) => new HttpRequestFansDetails
            {
                followType = (int)(m_Toggle.IsOn ? FollowType.FANSNOTFRIEND : FollowType.FANS), startID = start + 1, endID = end + 1,
            },
            answer => CommonDataCollection.Rows(answer.m_FansData?.Index(), fan =>
            {
                if (fan.Item.newState != 0) m_NewFans.Add(fan.Item.roleID);
                else if (m_NewFans.Contains(fan.Item.roleID)) fan.Item.newState = 1;
                return CommonDataCollection.Of("entry", fan.Item).With("index", m_UIDataScrollView.StartRequestIndex + fan.Index);
            }));
    }
}
