using GameMessages;
using LightUI;

namespace Game;

/// <summary>Who follows the player, the newest first.</summary>
public class SocialViewFansPageUI : SocialViewUI
{
    /// <summary>Leaves the friends out.</summary>
    public Toggle m_Toggle;

    protected override void OnInit() => m_UIDataScrollView.Load(
        (start, end) => new HttpRequestFansDetails
        {
            followType = (int)(m_Toggle.IsOn ? FollowType.FANSNOTFRIEND : FollowType.FANS), startID = start + 1, endID = end + 1,
        },
        answer => CommonDataCollection.Rows(answer.m_FansData?.Index(),
            fan => CommonDataCollection.Of("entry", fan.Item).With("index", m_UIDataScrollView.StartRequestIndex + fan.Index)));
}
