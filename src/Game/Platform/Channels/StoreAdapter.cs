namespace Game;

/// <summary>What the kits of most app stores have: their own login, real-name check and question before the game ends.</summary>
public abstract class StoreAdapter : ShopAdapter
{
    /// <summary>The kit brings a push service.</summary>
    protected virtual bool Pushes => false;

    public override void Login() => CallKit("Login");
    public override void CheckLoginAtStart() => CallKit("CheckLoginAtStart");
    public override void RealNameRegister() => CallKit("RealNameRegister");
    public override void Exit() => CallKit("Exit");
    public override bool OnLoginParamsParse(string answer) => IsSuccess(answer);

    public override void XGPushStart()
    {
        if (Pushes) CallKit("XgStart");
    }

    public override void XGPushBindWithIdentifier(string accounts)
    {
        if (Pushes) CallKit("BindWithIdentifier", accounts);
    }
}
