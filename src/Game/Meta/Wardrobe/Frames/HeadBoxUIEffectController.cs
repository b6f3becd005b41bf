namespace Game;

/// <summary>A frame's effect rests while it is covered, but nothing covers what lies above all pages and popups.</summary>
public class HeadBoxUIEffectController : UIEffectController
{
    protected override void OnStart()
    {
        m_Filter = Owner.GetAbove<FriendInvitePanel>() != null;
        base.OnStart();
    }
}
