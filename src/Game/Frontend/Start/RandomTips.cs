namespace Game;

/// <summary>Shows one line of a text, another each time.</summary>
public class RandomTips : Component
{
    public DynamicTextAsset? m_TipsText;

    protected override void OnEnabled()
    {
        string[] tips = m_TipsText?.text?.Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries) ?? [];
        if (tips.Length > 0 && Owner.Get<Text>() is { } text) text.Value = tips[Chance.Source.Next(tips.Length)];
    }
}
