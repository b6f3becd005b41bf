namespace Game;

/// <summary>A notification of the simulated phone. It slides in over everything, takes no press and goes by itself.</summary>
public class PhoneNotificationUI : Component, IExample
{
    const float c_Seconds = 5;

    public Text m_Title, m_Message;

    public static void Show(SceneObject phone, string title, string message)
    {
        phone.GetBelow<PhoneNotificationUI>()?.Owner.Destroy();
        if (Templates.Make<PhoneNotificationUI>(nameof(PhoneNotificationUI), phone) is not { } banner) return;
        (banner.m_Title.Value, banner.m_Message.Value) = (title, message);
        banner.After(c_Seconds, banner.Owner.Destroy, real: true);
    }
}
