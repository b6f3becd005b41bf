using System.Text;

namespace Game;

/// <summary>Purchases in the other phone's store. Without that store a purchase succeeds with the receipt that a developer has laid ready.</summary>
public class AppStore : Component
{
    public delegate void Callback(string pid, string receipt);

    const string c_TestReceipt = "Editor/Configs/receipt.txt";

    Callback? m_onSucc, m_onFail;

    public static AppStore? Inst => Singleton.OrCreate(ref field);

    public void BuyProduct(string pid, Callback? onSucc, Callback? onFail)
    {
        Restore(onSucc, onFail);
        this.After(1, () =>
        {
            if (Files.Read(c_TestReceipt) is { } receipt) m_onSucc?.Invoke(pid, Encoding.UTF8.GetString(receipt));
            else GoOnFail("");
        });
    }

    public void Restore(Callback? onSucc, Callback? onFail) => (m_onSucc, m_onFail) = (onSucc, onFail);

    // The store's answers: the product, and from the next line on the receipt.

    public void GoOnSuccess(string ret) => Tell(m_onSucc, "AppStore Buy Success", ret);
    public void GoOnRestore(string ret) => Tell(m_onSucc, "AppStore Restore Success", ret);
    public void GoOnRestoreFail() => Tell(m_onFail, "AppStoreRestore No receipt", "");
    public void GoOnFail(string ret) => Tell(m_onFail, "AppStore Buy Fail", ret);

    static void Tell(Callback? callback, string log, string answer)
    {
        Debugger.Log(log);
        string[] parts = answer.Split('\n', 2);
        callback?.Invoke(parts[0], parts.Length > 1 ? parts[1] : "");
    }
}
