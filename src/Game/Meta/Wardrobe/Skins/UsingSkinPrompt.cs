namespace Game;

/// <summary>Asks whether to put on a skin that was just dressed. Closing the popup in any other way than by its "yes" is a no.</summary>
public class UsingSkinPrompt : UIEventListener, IConfirmDialog, IExample
{
    public Text m_Desc;
    public Image m_SkinImg;

    Confirmation? m_Asked;

    public void ShowConfirmInfo(Confirmation info)
    {
        m_Asked = info;
        if (info.Data is string text) m_Desc.Value = text;
        if (info.Data is not int id || LocalResources.SkinTable.Find(id) is not { } skin) return;
        m_Desc.Value = StringUtility.Format(Localization.UsingSkinPrompt, skin.Name);
        m_SkinImg.Sprite = SpriteSource.Inst.FindSprite(skin.ShopIcon);
    }

    public void OnOK()
    {
        VoidCallback? yes = m_Asked?.OnSuccess;
        m_Asked = null;
        Owner.Get<UIPopup>()?.GoBack();
        yes.Raise();
    }

    public void OnCancel()
    {
        VoidCallback? no = m_Asked?.OnFailure;
        m_Asked = null;
        no.Raise();
    }

    public override void OnExitUI() => OnCancel();

    void IExample.ShowExample() => ShowConfirmInfo(new(GameMessages.ConfirmType.UsingSkinPrompt, 10702, null, null, null));
}
