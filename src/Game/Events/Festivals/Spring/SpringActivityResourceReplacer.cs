namespace Game;

/// <summary>The second look of a page of words, for the time in which the servers replace them.</summary>
public class SpringActivityResourceReplacer : Component
{
    public Hue Res_Color;
    public Sprite Res_Pattern, Res_Far, Res_Trim, Res_Hat, Res_Halo, Res_Ornament;
    public Sprite[] Res_Props;
    public string Res_Title = "", Res_Skin = "";

    public Text m_DescText;
    public Hero m_Hero;
    public Image m_Halo, m_Ornament;

    public void ReplaceRes()
    {
        Backdrop backdrop = Owner.Get<Backdrop>()!;
        backdrop.Hue = Res_Color;
        backdrop.Pattern = Res_Pattern;
        backdrop.Far = Res_Far;
        backdrop.Trim = Res_Trim;
        backdrop.Props = Res_Props;
        m_Hero.Skin = Res_Skin;
        m_Hero.Hat = Res_Hat;
        m_Halo.Sprite = Res_Halo;
        m_Ornament.Sprite = Res_Ornament;
        m_DescText.Value = Res_Title;
    }
}
