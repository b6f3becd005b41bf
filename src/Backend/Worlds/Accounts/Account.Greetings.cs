namespace Backend;

sealed partial class Account
{
    /// <summary>The account was made with the guides and first gifts behind it.</summary>
    public bool isSeasoned;

    /// <summary>The one greeting since the last login or match.</summary>
    public Greeting greeting;

    /// <summary>The version of each greeting that was handed out.</summary>
    public Dictionary<string, int> greeted = [];
}
