namespace Game;

/// <summary>Holds back what moves on a frame until the frame has its place and size.</summary>
public class HeadBoxEffectEnableTime : Component
{
    const float c_Delay = .1f;

    protected override void OnStart()
    {
        Owner.SetActive(false);
        this.After(c_Delay, () => Owner.SetActive(true));
    }
}

/// <summary>A frame's effect rests while it is covered, but nothing covers what lies above all pages and popups.</summary>
public class HeadBoxUIEffectController : UIEffectController
{
    protected override void OnStart()
    {
        m_Filter = Owner.GetAbove<FriendInvitePanel>() != null;
        base.OnStart();
    }
}
