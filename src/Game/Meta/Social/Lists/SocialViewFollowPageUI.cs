using GameMessages;

namespace Game;

/// <summary>Whom the player follows: all, the subscribed ones or the partner.</summary>
public class SocialViewFollowPageUI : SocialViewUI
{
    public Dropdown m_Dropdown;

    /// <summary>Leaves the friends out.</summary>
    public Toggle m_Toggle;

    FollowType Filter => m_Dropdown.Value switch
    {
        0 => m_Toggle.IsOn ? FollowType.FOLLOWNOTFRIEND : FollowType.FOLLOW,
        1 => FollowType.SUBSCRIBE,
        2 => FollowType.CP,
        _ => m_FollowType,
    };

    public override void ClearItems()
    {
        base.ClearItems();
        m_Toggle.Owner.SetActive(m_Dropdown.Value == 0);
    }

    protected override void OnInit() => LoadFollows(() => Filter, FollowType.FOLLOW);
}
