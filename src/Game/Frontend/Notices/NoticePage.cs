/*
 * Draws a notice in the layout that its type asks for. Both a new notice and the enabling of the
 * page ask for a Draw, which does nothing until there is a notice and the page is active, so the
 * two may come in either order. The button hands the notice's target to NoticeUI.Follow.
 */
using GameMessages;

namespace Game;

/// <summary>One notice of the notice centre: a text, pictures, or a picture with a text.</summary>
public class NoticePage : Component
{
    const string c_Scrolled = "ScrollView/Viewport/Content";

    public UIState<NoticeType> m_State;
    public SceneObject m_OpenBtn;

    NoticePageInfo? m_NoticeInfo;

    public void SetCommonNoticeInfo(NoticePageInfo info)
    {
        m_NoticeInfo = info;
        MarkDirty();
    }

    public void MarkDirty() => this.DrawSoon(Draw);

    /// <summary>The centre stays open behind what this opens.</summary>
    public void OnClickOpenModule()
    {
        if (m_NoticeInfo is { } info) NoticeUI.Follow(info.guid, info.openModule, info.openModuleName, info.openURL, null);
    }

    // Only the page that is looked at fetches its pictures.
    protected override void OnEnabled() => MarkDirty();

    void Draw()
    {
        if (m_NoticeInfo is not { } info || !Owner.Active) return;
        // A number that the enum doesn't define is drawn as text, so the state and the switch get
        // a known type.
        NoticeType type = Enum.IsDefined(info.type) ? info.type : NoticeType.Text;
        m_State.State = type;
        // Only this exact spelling becomes a line break; "<BR>" or "<br/>" stays in the text as it
        // is.
        string content = (info.content ?? "").Replace("<br>", "\n", StringComparison.Ordinal);
        switch (type)
        {
            case NoticeType.Text:
                Write($"Text/{c_Scrolled}/Title", info.title);
                Write($"Text/{c_Scrolled}/Text", content);
                break;
            case NoticeType.Graphics:
                // What isn't an address is dropped before the list is arranged, so it leaves no
                // empty picture.
                DrawPictures(Owner.Find($"Graphics/{c_Scrolled}")!, Array.FindAll(info.imagesURL ?? [], RemoteTexture.IsAddress));
                break;
            case NoticeType.Mixture:
                Write("Mixture/Title/Text", info.title);
                Write("Mixture/SubTitle/Text", info.subTitle);
                Write($"Mixture/{c_Scrolled}/Text", content);
                Owner.Find("Mixture/Image")!.Get<RemoteTexture>()!.SetTexture(info.imagesURL.At(0), null);
                break;
        }
        // Url and the types numbered above it show the button; lower ones hide it.
        m_OpenBtn.SetActive(info.openModule >= OpenModuleType.Url);
        m_OpenBtn.GetBelow<Text>(inactiveToo: true)!.Value = string.IsNullOrEmpty(info.openBtnName) ? Localization.NoticeOpen : info.openBtnName;
    }

    /// <summary>
    /// The path must lead to an object with a Text, or this throws. A null text empties the label,
    /// so nothing of an earlier notice stays.
    /// </summary>
    void Write(string path, string? text) => Owner.Find(path)!.Get<Text>()!.Value = text ?? "";

    /// <summary>Each is as wide as the list, and keeps its own shape.</summary>
    static void DrawPictures(SceneObject list, string[] addresses)
    {
        RemoteTexture template = list.Find("Image")!.Get<RemoteTexture>()!;
        foreach ((RemoteTexture picture, string address) in list.Get<UIBlockBatching>()!.ArrangeT(addresses.Length, template).Zip(addresses))
        {
            picture.OnCompleted = () =>
            {
                // The height is known only once the texture is there. In a list 600 wide, a
                // texture of 1200 by 800 becomes 600 * 800 / 1200 = 400 high.
                if (picture.GetTexture() is { } texture) picture.Owner.Size = new(list.Size.X, list.Size.X * texture.Height / texture.Width);
            };
            // Asked for only after OnCompleted is set, so a picture that is there at once gets its
            // size too.
            picture.SetTexture(address, null);
        }
    }
}
