namespace Game;

/// <summary>The second look of a page of words, for the time in which the servers replace them.</summary>
public class SpringActivityResourceReplacer : Component
{
    public Hue Res_Color;
    public Sprite Res_Pattern, Res_Trim, Res_Paper;
    public string Res_Title = "";
    public Text m_DescText;

    public void ReplaceRes()
    {
        Backdrop backdrop = Owner.Get<Backdrop>()!;
        (backdrop.Hue, backdrop.Pattern, backdrop.Trim, m_DescText.Value) = (Res_Color, Res_Pattern, Res_Trim, Res_Title);
        foreach (SpringActivityItem slot in Owner.GetAllBelow<SpringActivityItem>()) slot.m_Paper.Sprite = Res_Paper;
    }
}
