using GameMessages;

namespace Backend;

/// <summary>Thrown anywhere while a request is answered: nothing of it happens, and the client gets the reason.</summary>
sealed class Refusal(Problem problem, string message = "") : Exception(problem.ToString())
{
    public HttpResponseBase Answer => new() { errorCode = (int)problem, errorMsg = message };
}
