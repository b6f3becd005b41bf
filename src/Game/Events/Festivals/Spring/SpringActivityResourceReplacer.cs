namespace Game;

/// <summary>The second look of a page of words, for the time in which the servers replace them.</summary>
public class SpringActivityResourceReplacer : Component
{
    public Hue Res_Color;
    public Sprite Res_Pattern, Res_Far, Res_Trim, Res_Hat, Res_Halo, Res_Ornament;

    /// <summary>The second look of each word, in their order.</summary>
    public Sprite[] Res_Words;
    public Sprite[] Res_Props;
    public string Res_Title = "", Res_Skin = "";

    public Text m_DescText;
    public Hero m_Hero;
    public Image m_Halo, m_Ornament;

    public void ReplaceRes()
    {
        Backdrop backdrop = Owner.Get<Backdrop>()!;
        (backdrop.Hue, backdrop.Pattern, backdrop.Far, backdrop.Trim, backdrop.Props) = (Res_Color, Res_Pattern, Res_Far, Res_Trim, Res_Props);
        (m_Hero.Skin, m_Hero.Hat, m_Halo.Sprite, m_Ornament.Sprite, m_DescText.Value) = (Res_Skin, Res_Hat, Res_Halo, Res_Ornament, Res_Title);
        foreach (SpringActivityItem slot in Owner.GetAllBelow<SpringActivityItem>()) slot.m_Paper.Sprite = Res_Words[LocalResources.DropItemTable.Get(slot.m_DropItemID).TypeId - 1];
    }
}
