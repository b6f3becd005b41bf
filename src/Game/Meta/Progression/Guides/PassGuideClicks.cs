namespace Game;

/// <summary>Sets a flag that nothing reads. The season pass's first guide goes by its mark.</summary>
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
