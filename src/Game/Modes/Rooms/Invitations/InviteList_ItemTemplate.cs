using LightUI;

namespace Game;

/// <summary>Binds a row of an <see cref="InviteList"/>.</summary>
public class InviteList_ItemTemplate
{
    public TeamplayInvitationItem m_ItemTemplate;

    public void Bind(CommonDataCollection args) => m_ItemTemplate.SetInfo(args.Get<uint>("roleID"), args.Get<int>("tabIndex"));
}
