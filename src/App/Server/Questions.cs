using Fletchwise.Engine.Time;

namespace Fletchwise.App.Server;

/// <summary>What screens want to know of the server.</summary>
public static class Questions
{
    /// <summary>
    /// Asks at once, or as soon as the player is signed in; and again when the line has broken before the answer came.
    /// </summary>
    /// <param name="ask">sends the question, and is given whom to answer</param>
    /// <typeparam name="T">where it may not be null, an answer without any is left out</typeparam>
    public static IEnumerator<Wait> Ask<T>(Action<Action<T>> ask, Action<T> answered) where T : notnull
    {
        AuthLoginMask.ins?.RetryFailed();
        var isAnswered = false;
        while (!isAnswered)
        {
            if (!IsSignedIn()) yield return Wait.For(IsSignedIn);
            ask(answer =>
            {
                isAnswered = true;
                answered(answer);
            });
            yield return Wait.For(() => isAnswered || !IsSignedIn());
        }
    }

    private static bool IsSignedIn() => UserPlayer.ins is { loginAuthed: true };
}
