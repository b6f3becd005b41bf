namespace Game;

/// <summary>A skin, alive, above a plate with its name.</summary>
public class SkinStand : Component
{
    public Hero m_Hero;
    public SkinActivitySlitherNameGroup m_NamePlate;

    public int SkinID { get; private set; }

    public void Show(int skinID)
    {
        SkinID = skinID;
        m_Hero.Owner.SetActive(m_Hero.Wear(LocalResources.SkinTable.Find(skinID)?.HeadSpritePath ?? ""));
        m_NamePlate.OnSlitherInfoChanged(skinID);
    }
}

/// <summary>A skin's name on the colour of its quality. On a snake's preview it follows what that shows.</summary>
public class SkinActivitySlitherNameGroup : Component
{
    public Text m_SkinName;
    public UIStateImage m_SkinNameBgStatus;

    public void OnSlitherInfoChanged(int skinID)
    {
        SkinInfo? skin = LocalResources.SkinTable.Find(skinID);
        m_SkinName.Value = skin?.Name ?? "";
        m_SkinNameBgStatus.State = Math.Clamp(skin?.Quality ?? 0, 0, m_SkinNameBgStatus.m_Sprites.Count - 1);
    }

    protected override void OnCreated() => Owner.Get<SlitherPreview>()?.m_OnInfoChanged = OnSlitherInfoChanged;
}
