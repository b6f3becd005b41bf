namespace Game;

/// <summary>The registration form with a sample to copy.</summary>
public class RealNameCertificatUI : RealNameRegister
{
    public Text mNameSample, mIDSample;

    public void CopyName() => Copy(mNameSample, m_Fields.m_NameTxt);
    public void CopyID() => Copy(mIDSample, m_Fields.m_ID_Txt);

    protected override void Init()
    {
        base.Init();
        mNameSample.Owner.Parent!.SetActive(LocalPlayerDatabase.Settings is not { isStrictRealName: true });
    }

    /// <summary>An empty field takes it at once.</summary>
    static void Copy(Text sample, InputField field)
    {
        ClipboardTool.CopyToSystemClipboard(sample.Value);
        if (field.Value == "") field.Write(sample.Value);
        UILobby.Current?.ShowTips(Localization.CopySuccess);
    }
}
