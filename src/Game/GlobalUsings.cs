// These names exist in two namespaces. The aliases select the type that most files need; inside the other namespace, its own type
// is used.
global using GameSequenceTags = Infrastructure.GameSequenceTags;
global using Pool = Kesh.Services.Pool;
