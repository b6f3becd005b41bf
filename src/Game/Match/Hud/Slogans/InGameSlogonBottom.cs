namespace Game;

/// <summary>A banner: a picture and a title, and at the bottom of the screen a second line.</summary>
public class InGameSlogonBottom : Component
{
    public Image m_Image;
    public Text m_Title;
    public Text? m_Content;

    public void SetInfo(InGameSlogans.SloganStruct slogan)
    {
        if (slogan.msgSprite != null) m_Image.Sprite = slogan.msgSprite;
        m_Title.Value = slogan.title;
        m_Content?.Value = slogan.content;
    }
}
