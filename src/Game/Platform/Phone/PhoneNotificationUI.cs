namespace Game;

/// <summary>A notification of the simulated phone. It slides in over everything, takes no press and goes by itself.</summary>
public class PhoneNotificationUI : Component, IExample
{
    const float c_Seconds = 5, c_SlidingOut = .3f;

    public Text m_Title, m_Message;
    public Animator m_Banner;

    public static PhoneNotificationUI? Show(SceneObject phone, string title, string message, float seconds = c_Seconds)
    {
        phone.GetBelow<PhoneNotificationUI>()?.Owner.Destroy();
        if (Templates.Make<PhoneNotificationUI>(nameof(PhoneNotificationUI), phone) is not { } banner) return null;
        (banner.m_Title.Value, banner.m_Message.Value) = (title, message);
        banner.After(seconds - c_SlidingOut, () => banner.m_Banner.Play("Out"), real: true);
        banner.After(seconds, banner.Owner.Destroy, real: true);
        return banner;
    }
}
