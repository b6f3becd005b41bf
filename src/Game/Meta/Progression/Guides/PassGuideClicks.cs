namespace Game;

/// <summary>Rests the season pass's first guide from a click until its screen is hidden.</summary>
public class StartClick : Component
{
    public void OnClick() => NewPlayerGuideManager.PToken_Start = false;

    protected override void OnDisabled() => NewPlayerGuideManager.PToken_Start = true;
}

/// <summary>The same for the guide to buying it.</summary>
public class TestBuyClick : Component
{
    public void OnClick() => NewPlayerGuideManager.PToken_Buy = false;

    protected override void OnDisabled() => NewPlayerGuideManager.PToken_Buy = true;
}
